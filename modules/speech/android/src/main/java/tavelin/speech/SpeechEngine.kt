package tavelin.speech

import android.content.Context
import android.speech.tts.TextToSpeech
import android.speech.tts.UtteranceProgressListener
import android.speech.tts.Voice
import kotlinx.coroutines.CompletableDeferred
import kotlinx.coroutines.withTimeoutOrNull

/** The speech engine that the phone's settings name, for as long as it lives. */
class SpeechEngine(context: Context, progress: UtteranceProgressListener) {
  private val awake = CompletableDeferred<Boolean>()
  private val speech = TextToSpeech(context) { awake.complete(it == TextToSpeech.SUCCESS) }
  private val name = speech.defaultEngine

  init {
    speech.setOnUtteranceProgressListener(progress)
  }

  /** It may still be waking up. */
  suspend fun isUsable() = name == speech.defaultEngine && (!awake.isCompleted || voices() != null)

  /** Null until the engine is awake, and once it has died. */
  private suspend fun voices(): Set<Voice>? =
    if (awake.isCompleted && awake.await()) speech.voices else null

  suspend fun voicesOnceAwake(): Set<Voice>? {
    withTimeoutOrNull(LONGEST_WAKING_MS) { awake.await() }
    return voices()
  }

  fun prepare(voice: Voice, rate: Float) =
    speech.setVoice(voice) == TextToSpeech.SUCCESS &&
      speech.setSpeechRate(rate) == TextToSpeech.SUCCESS

  fun queue(text: String, id: String) =
    speech.speak(text, TextToSpeech.QUEUE_ADD, null, id) == TextToSpeech.SUCCESS

  fun isSpeaking() = speech.isSpeaking

  fun stop() {
    speech.stop()
  }

  fun close() = speech.shutdown()

  private companion object {
    const val LONGEST_WAKING_MS = 6000L
  }
}
