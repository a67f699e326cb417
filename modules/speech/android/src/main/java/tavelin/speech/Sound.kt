package tavelin.speech

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.media.AudioAttributes
import android.media.AudioFocusRequest
import android.media.AudioManager
import android.os.Build

/** The phone's sound, which one app at a time may have. `onLost` hears "focus" or "noisy". */
class Sound(private val context: Context, private val onLost: (reason: String) -> Unit) {
  private val manager = context.getSystemService(AudioManager::class.java)

  /** Also when it's lost for a moment only, or should get quieter: speech can't be half heard. */
  private val focus = AudioManager.OnAudioFocusChangeListener { change ->
    if (change < 0) onLost("focus")
  }

  /** Nobody around should hear what was meant for headphones. */
  private val unplugging = object : BroadcastReceiver() {
    override fun onReceive(context: Context, intent: Intent) = onLost("noisy")
  }

  private var request: AudioFocusRequest? = null

  /** False when a call or another recording has it. */
  fun take(): Boolean {
    if (requestFocus() != AudioManager.AUDIOFOCUS_REQUEST_GRANTED) return false
    context.registerReceiver(unplugging, IntentFilter(AudioManager.ACTION_AUDIO_BECOMING_NOISY))
    return true
  }

  /** Only after it was taken. */
  fun giveBack() {
    context.unregisterReceiver(unplugging)
    abandonFocus()
  }

  @Suppress("DEPRECATION")
  private fun requestFocus(): Int {
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.O) {
      return manager.requestAudioFocus(
        focus,
        AudioManager.STREAM_MUSIC,
        AudioManager.AUDIOFOCUS_GAIN,
      )
    }
    val speech = AudioAttributes.Builder()
      .setUsage(AudioAttributes.USAGE_MEDIA)
      .setContentType(AudioAttributes.CONTENT_TYPE_SPEECH)
      .build()
    val request = AudioFocusRequest.Builder(AudioManager.AUDIOFOCUS_GAIN)
      .setAudioAttributes(speech)
      .setWillPauseWhenDucked(true)
      .setOnAudioFocusChangeListener(focus)
      .build()
    this.request = request
    return manager.requestAudioFocus(request)
  }

  @Suppress("DEPRECATION")
  private fun abandonFocus() {
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.O) {
      manager.abandonAudioFocus(focus)
    } else {
      request?.let(manager::abandonAudioFocusRequest)
    }
  }
}
