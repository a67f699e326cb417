package tavelin.securescreen

import android.os.Build
import android.os.Handler
import android.os.Looper
import android.view.View
import android.view.ViewTreeObserver.OnWindowFocusChangeListener
import android.view.WindowManager
import android.view.WindowManager.LayoutParams.FLAG_SECURE
import android.view.inspector.WindowInspector
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Keeps the app out of screenshots, or only out of the list of recent apps. */
class SecureScreenModule : Module() {
  private var isSecure = false
  private var isRecentsHidden = false

  override fun definition() = ModuleDefinition {
    Name("SecureScreen")

    AsyncFunction("setSecure") { on: Boolean ->
      isSecure = on
      protect()
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("setRecentsHidden") { on: Boolean ->
      isRecentsHidden = on
      protect()
      Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU
    }.runOnQueue(Queues.MAIN)

    // Android may have made the activity anew, without any of this. It isn't visible yet.
    OnActivityEntersForeground {
      appContext.currentActivity?.runOnUiThread(::protect)
    }

    // The windows stay when only the app's code is loaded anew.
    OnDestroy {
      Handler(Looper.getMainLooper()).post {
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) return@post
        for (window in WindowInspector.getGlobalWindowViews()) {
          window.viewTreeObserver.removeOnWindowFocusChangeListener(focusChange)
        }
      }
    }
  }

  private fun protect() {
    val activity = appContext.currentActivity ?: return
    activity.window.setFlags(if (isSecure) FLAG_SECURE else 0, FLAG_SECURE)
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) {
      activity.setRecentsScreenshotEnabled(!isRecentsHidden)
    }
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
      // The activity's own is not open yet when it is new.
      (WindowInspector.getGlobalWindowViews() + activity.window.decorView).forEach(::protectWindow)
    }
  }

  /**
   * Alerts and modals are windows of their own. Phones before Android 10 don't list them: there
   * only a modal that opens later has the flag, which React Native copies from the activity.
   */
  private fun protectWindow(window: View) {
    // Whatever opens next takes the focus from one that is already open.
    window.viewTreeObserver.removeOnWindowFocusChangeListener(focusChange)
    window.viewTreeObserver.addOnWindowFocusChangeListener(focusChange)

    val layout = window.layoutParams as? WindowManager.LayoutParams ?: return
    if (isSecure == (layout.flags and FLAG_SECURE != 0)) return
    layout.flags = layout.flags xor FLAG_SECURE
    window.context.getSystemService(WindowManager::class.java).updateViewLayout(window, layout)
  }

  private val focusChange = OnWindowFocusChangeListener { protect() }
}
