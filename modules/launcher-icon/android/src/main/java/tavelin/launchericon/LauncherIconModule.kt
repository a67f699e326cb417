package tavelin.launchericon

import android.content.ComponentName
import android.content.Context
import android.content.pm.PackageManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Chooses which of the app's two entries, both in the manifest, the phone's launcher shows. */
class LauncherIconModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("LauncherIcon")

    AsyncFunction("getLauncherIcon") {
      shownEntries()
    }

    AsyncFunction("setLauncherIcon") { choice: String ->
      require(choice in ENTRIES) { "There is no entry \"$choice\"" }
      // The new one first: without any entry the member could no longer open the app.
      show(choice, true)
      for (other in ENTRIES - choice) show(other, false)
      shownEntries()
    }
  }

  private fun shownEntries(): String {
    val shown = ENTRIES.filter(::isShown)
    return when (shown.size) {
      0 -> "none"
      1 -> shown.single()
      else -> "both"
    }
  }

  private fun isShown(entry: String): Boolean =
    when (context.packageManager.getComponentEnabledSetting(aliasOf(entry))) {
      PackageManager.COMPONENT_ENABLED_STATE_DEFAULT -> entry == SHOWN_AT_FIRST
      PackageManager.COMPONENT_ENABLED_STATE_ENABLED -> true
      else -> false
    }

  private fun show(entry: String, isShown: Boolean) {
    val state =
      if (isShown) {
        PackageManager.COMPONENT_ENABLED_STATE_ENABLED
      } else {
        PackageManager.COMPONENT_ENABLED_STATE_DISABLED
      }
    context.packageManager
      .setComponentEnabledSetting(aliasOf(entry), state, PackageManager.DONT_KILL_APP)
  }

  /** Phones keep the member's choice under this name, so no update may ever change it. */
  private fun aliasOf(entry: String) =
    ComponentName(context.packageName, "tavelin.launchericon.${entry}Entry")

  private companion object {
    const val SHOWN_AT_FIRST = "default"
    val ENTRIES = listOf(SHOWN_AT_FIRST, "discreet")
  }
}
