package tavelin.lostalarms

import android.app.ActivityManager
import android.app.ApplicationExitInfo
import android.os.Build
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Whether a forced stop has deleted the app's alarms. Nothing on the phone lists alarms, and their
 * intents outlive them, so the reason why the app last ended must tell.
 */
class LostAlarmsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("LostAlarms")

    Function("hasLost") {
      Build.VERSION.SDK_INT >= Build.VERSION_CODES.R && wasForceStopped()
    }
  }

  private fun wasForceStopped(): Boolean {
    val context = appContext.reactContext ?: return false
    val activityManager = context.getSystemService(ActivityManager::class.java)
    val last = activityManager.getHistoricalProcessExitReasons(null, 0, 1).firstOrNull()
    // Swiping the app off the list of recent ones ends it with the same reason, and keeps its alarms.
    return last?.reason == ApplicationExitInfo.REASON_USER_REQUESTED &&
      last.description?.contains("remove task", ignoreCase = true) != true
  }
}
