package tavelin.callstate

import android.app.Notification
import android.app.NotificationManager
import android.app.PendingIntent
import android.app.Service
import android.content.Context
import android.content.Intent
import android.content.pm.ServiceInfo
import android.os.Build
import android.os.IBinder
import android.os.PowerManager
import androidx.core.app.NotificationChannelCompat
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import androidx.core.app.ServiceCompat

class Texts(
  val title: String,
  val body: String,
  val publicTitle: String,
  val publicBody: String,
  val channelName: String,
)

/** Keeps the app at work, and the phone awake for it, while the member is shown to others. */
class AvailabilityService : Service() {
  private var wakeLock: PowerManager.WakeLock? = null

  override fun onBind(intent: Intent?): IBinder? = null

  override fun onStartCommand(intent: Intent?, flags: Int, startId: Int): Int {
    val failure = runCatching { begin() }.exceptionOrNull()
    if (failure != null) stopSelf()
    onStarted?.invoke(failure)
    onStarted = null
    // Without the app's own code there is nobody to tell the truth about the member.
    return START_NOT_STICKY
  }

  override fun onDestroy() {
    wakeLock?.takeIf { it.isHeld }?.release()
    ServiceCompat.stopForeground(this, ServiceCompat.STOP_FOREGROUND_REMOVE)
  }

  private fun begin() {
    val type =
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.UPSIDE_DOWN_CAKE) {
        ServiceInfo.FOREGROUND_SERVICE_TYPE_SPECIAL_USE
      } else {
        0
      }
    val texts = checkNotNull(texts) { "The service has nothing to say" }
    ServiceCompat.startForeground(this, NOTIFICATION_ID, notification(this, texts), type)
    if (wakeLock == null) {
      wakeLock = getSystemService(PowerManager::class.java)
        .newWakeLock(PowerManager.PARTIAL_WAKE_LOCK, "tavelin:availability")
        .apply { acquire(LONGEST_AVAILABILITY_MS) }
    }
  }

  companion object {
    private const val CHANNEL = "availability"
    private const val NOTIFICATION_ID = 7301
    private const val LONGEST_AVAILABILITY_MS = 12 * 60 * 60_000L + 60_000L

    private var texts: Texts? = null
    private var onStarted: ((Throwable?) -> Unit)? = null

    /**
     * Throws, or answers a failure, when the phone doesn't allow it. The app is in front, so that
     * it needs no leave to start a service, and a failure doesn't end the app.
     */
    fun start(context: Context, shown: Texts, answer: (Throwable?) -> Unit) {
      texts = shown
      onStarted = answer
      context.startService(Intent(context, AvailabilityService::class.java))
    }

    fun update(context: Context, shown: Texts) {
      texts = shown
      val manager = context.getSystemService(NotificationManager::class.java)
      // Without the permission to notify this shows nothing, which is as it should be.
      manager.notify(NOTIFICATION_ID, notification(context, shown))
    }

    fun stop(context: Context) {
      context.stopService(Intent(context, AvailabilityService::class.java))
    }

    private fun notification(context: Context, shown: Texts): Notification {
      val channel =
        NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW)
          .setName(shown.channelName)
          .build()
      NotificationManagerCompat.from(context).createNotificationChannel(channel)
      val plain = builder(context, shown.publicTitle, shown.publicBody).build()
      return builder(context, shown.title, shown.body)
        .setVisibility(NotificationCompat.VISIBILITY_PRIVATE)
        .setPublicVersion(plain)
        .build()
    }

    private fun builder(context: Context, title: String, body: String): NotificationCompat.Builder {
      val open = context.packageManager.getLaunchIntentForPackage(context.packageName)?.let {
        PendingIntent.getActivity(context, 0, it, PendingIntent.FLAG_IMMUTABLE)
      }
      return NotificationCompat.Builder(context, CHANNEL)
        .setSmallIcon(icon(context))
        .setContentTitle(title)
        .setContentText(body)
        .setStyle(NotificationCompat.BigTextStyle().bigText(body))
        .setContentIntent(open)
        .setOngoing(true)
        .setOnlyAlertOnce(true)
    }

    /** The sign of the app's other notifications. */
    private fun icon(context: Context): Int {
      val own = context.resources
        .getIdentifier("notification_icon", "drawable", context.packageName)
      return if (own != 0) own else context.applicationInfo.icon
    }
  }
}
