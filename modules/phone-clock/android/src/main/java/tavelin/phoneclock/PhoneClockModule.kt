package tavelin.phoneclock

import android.os.SystemClock
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.util.TimeZone

/** What the phone's clocks say while the app runs; its engine sleeps, and keeps its first zone. */
class PhoneClockModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PhoneClock")

    // Milliseconds since the phone was started, with the time that it slept.
    Function("sinceBoot") {
      SystemClock.elapsedRealtime().toDouble()
    }

    Function("offsetMinutesAt") { instant: Double ->
      TimeZone.getDefault().getOffset(instant.toLong()) / 60_000
    }

    Function("timeZone") {
      TimeZone.getDefault().id
    }
  }
}
