package tavelin.speech

import android.speech.tts.TextToSpeech.Engine
import android.speech.tts.Voice

/** Android itself knows Polish as "pl"; some makers' engines call it "pol". */
private val POLISH = setOf("pl", "pol")

/** The best first. */
private val REACHES = listOf("local", "unknown_local", "network")

/** Whether a voice speaks without a network; older engines only tell that they make use of one. */
@Suppress("DEPRECATION")
val Voice.reach: String
  get() = when {
    isNetworkConnectionRequired -> "network"
    Engine.KEY_FEATURE_NETWORK_SYNTHESIS in features.orEmpty() -> "unknown_local"
    else -> "local"
  }

/** The best that is on the phone, and always the same one: engines list them in any order. */
fun polishVoiceOf(voices: Set<Voice>): Voice? =
  voices
    .filter { it.locale.language in POLISH }
    .filter { Engine.KEY_FEATURE_NOT_INSTALLED !in it.features.orEmpty() }
    .minWithOrNull(compareBy({ REACHES.indexOf(it.reach) }, { -it.quality }, { it.name }))
