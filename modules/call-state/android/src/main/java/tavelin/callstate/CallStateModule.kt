package tavelin.callstate

import android.Manifest.permission.READ_PHONE_STATE
import android.content.Context
import android.content.pm.PackageManager
import android.media.AudioManager
import android.os.Handler
import android.os.Looper
import android.os.SystemClock
import android.telephony.TelephonyManager
import com.facebook.react.bridge.Arguments
import com.facebook.react.bridge.ReactContext
import com.facebook.react.jstasks.HeadlessJsTaskConfig
import com.facebook.react.jstasks.HeadlessJsTaskContext
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Tells whether a call is on, and keeps the app at work in the background to say so. */
class CallStateModule : Module() {
  private val main = Handler(Looper.getMainLooper())
  private var told: Map<String, Any>? = null
  private var timersTask: Int? = null
  /** While the service runs; it outlasts the context of the app's code. */
  private var served: Context? = null

  override fun definition() = ModuleDefinition {
    Name("CallState")

    Events("onChange")

    AsyncFunction("startWatching") {
      told = null
      main.removeCallbacks(watch)
      watch.run()
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("stopWatching") {
      main.removeCallbacks(watch)
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("startService") {
      title: String,
      body: String,
      publicTitle: String,
      publicBody: String,
      channelName: String,
      promise: Promise ->
      val texts = Texts(title, body, publicTitle, publicBody, channelName)
      startService(texts) { failure ->
        if (failure == null) {
          promise.resolve()
        } else {
          promise.reject("ERR_SERVICE", failure.message, failure)
        }
      }
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("updateService") {
      title: String,
      body: String,
      publicTitle: String,
      publicBody: String,
      channelName: String ->
      // A notification of its own would outlive the service.
      served?.let {
        AvailabilityService.update(it, Texts(title, body, publicTitle, publicBody, channelName))
      }
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("stopService") {
      stopService()
    }.runOnQueue(Queues.MAIN)

    // What the notification says is true only as long as the app's code runs. The task for its
    // timers ends with it: by then there may be no context left to ask.
    OnDestroy {
      main.post {
        main.removeCallbacks(watch)
        served?.let { AvailabilityService.stop(it) }
      }
    }
  }

  /** The phone has no one signal for all kinds of calls, in all its versions. */
  private val watch = object : Runnable {
    override fun run() {
      tellChange()
      main.postDelayed(this, LOOK_EVERY_MS)
    }
  }

  private fun tellChange() {
    val context = appContext.reactContext ?: return
    val isAllowed =
      context.checkSelfPermission(READ_PHONE_STATE) == PackageManager.PERMISSION_GRANTED
    val audio = context.getSystemService(AudioManager::class.java)
    val state = mapOf(
      "line" to if (isAllowed) lineState(context) else "unknown",
      "messenger" to (audio.mode == AudioManager.MODE_IN_COMMUNICATION),
      "permission" to if (isAllowed) "granted" else "denied",
    )
    if (state == told) return
    told = state
    sendEvent("onChange", state + ("mono" to SystemClock.elapsedRealtime().toDouble()))
  }

  /** Of all lines of the phone; its successor asks after one of them only. */
  @Suppress("DEPRECATION")
  private fun lineState(context: Context): String =
    try {
      when (context.getSystemService(TelephonyManager::class.java).callState) {
        TelephonyManager.CALL_STATE_IDLE -> "idle"
        TelephonyManager.CALL_STATE_RINGING -> "ringing"
        TelephonyManager.CALL_STATE_OFFHOOK -> "offhook"
        else -> "unknown"
      }
    } catch (_: SecurityException) {
      "unknown"
    }

  private fun startService(texts: Texts, answer: (Throwable?) -> Unit) {
    try {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      served = context.applicationContext
      AvailabilityService.start(context, texts) { failure ->
        if (failure == null) keepTimersRunning() else served = null
        answer(failure)
      }
    } catch (refusal: Exception) {
      served = null
      answer(refusal)
    }
  }

  /** React Native lets the timers of an app in the background stand still without such a task. */
  private fun keepTimersRunning() {
    val react = appContext.reactContext as? ReactContext ?: return
    if (timersTask != null) return
    val task = HeadlessJsTaskConfig("CallState", Arguments.createMap(), 0, true)
    timersTask = HeadlessJsTaskContext.getInstance(react).startTask(task)
  }

  private fun stopService() {
    served?.let { AvailabilityService.stop(it) }
    served = null
    val react = appContext.reactContext as? ReactContext
    val task = timersTask
    timersTask = null
    if (react != null && task != null) HeadlessJsTaskContext.getInstance(react).finishTask(task)
  }

  private companion object {
    const val LOOK_EVERY_MS = 2000L
  }
}
