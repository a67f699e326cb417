package tavelin.bootclock

import android.os.SystemClock
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Milliseconds since the phone was started, with the time that it slept. */
class BootClockModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("BootClock")

    Function("now") {
      SystemClock.elapsedRealtime().toDouble()
    }
  }
}
