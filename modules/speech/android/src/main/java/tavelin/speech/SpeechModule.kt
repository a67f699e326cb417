package tavelin.speech

import android.content.Context
import android.content.Intent
import android.net.ConnectivityManager
import android.net.NetworkCapabilities.NET_CAPABILITY_VALIDATED
import android.speech.tts.TextToSpeech
import android.speech.tts.UtteranceProgressListener
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.CoroutineScope
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.delay
import kotlinx.coroutines.launch

/** Reads texts aloud with the phone's own speech engine, one text at a time. */
class SpeechModule : Module() {
  /** One reading of a text. Only the newest is ever heard. */
  private class Run(
    val session: Int,
    val chunks: List<String>,
    var index: Int,
    val sound: Sound,
  ) {
    var isHeldUp = false
  }

  /** All work is done here, one thing at a time: engines are slow, and answer on other threads. */
  private val worker = CoroutineScope(Dispatchers.IO.limitedParallelism(1))
  private var engine: SpeechEngine? = null
  private var run: Run? = null
  private var session = 0

  /** Kept, since an engine may still have something to say when the app's code is gone. */
  private val context: Context by lazy {
    appContext.reactContext?.applicationContext ?: throw Exceptions.ReactContextLost()
  }

  override fun definition() = ModuleDefinition {
    Name("Speech")

    Events("onChunkStart", "onDone", "onError", "onInterrupted")

    AsyncFunction("status").Coroutine { -> status() }.runOnQueue(worker)

    AsyncFunction("speak").Coroutine { chunks: List<String>, index: Int, rate: Float ->
      speak(chunks, index, rate)
    }.runOnQueue(worker)

    AsyncFunction("stop") {
      silence()
    }.runOnQueue(worker)

    AsyncFunction("openVoiceSettings") {
      val settings = Intent("com.android.settings.TTS_SETTINGS")
      context.startActivity(settings.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK))
      true
    }

    // Without the app's code there is nobody left to stop it.
    OnDestroy {
      worker.launch {
        silence()
        engine?.close()
        engine = null
      }
    }
  }

  private suspend fun status(): Map<String, Any?> {
    val voices = currentEngine().voicesOnceAwake()
    val voice = voices?.let(::polishVoiceOf)
    return mapOf(
      "engine" to if (voices == null) "unavailable" else "ok",
      "voice" to (voice?.reach ?: "none"),
      "online" to isOnline(),
      "voiceName" to voice?.name,
    )
  }

  private suspend fun speak(chunks: List<String>, first: Int, rate: Float): Int {
    silence()
    val session = this.session
    val engine = currentEngine()
    val voice = engine.voicesOnceAwake()?.let(::polishVoiceOf)
      ?: throw CodedException("no_voice", "Nothing speaks Polish", null)
    // The wait may have been long.
    if (session != this.session) throw CodedException("stopped", "Stopped before it began", null)

    val sound = Sound(context) { reason -> worker.launch { interrupt(session, reason) } }
    if (!sound.take()) throw CodedException("focus_denied", "Another app has the sound", null)
    val run = Run(session, chunks, first, sound)
    this.run = run
    if (!engine.prepare(voice, rate) || !queue(run, engine)) {
      silence()
      throw CodedException("speak_failed", "The speech engine took no text", null)
    }
    worker.launch { watch(run, engine) }
    return session
  }

  /** All at once: a phone that sleeps would not hand over the next one in time. */
  private fun queue(run: Run, engine: SpeechEngine) =
    (run.index..run.chunks.lastIndex).all { engine.queue(run.chunks[it], "${run.session}:$it") }

  /** Screen readers empty the engine's queue, whoever filled it, each time they speak. */
  private fun goOnAfterOthers(run: Run, engine: SpeechEngine) {
    // Each text of the queue tells of it.
    if (run.isHeldUp) return
    run.isHeldUp = true
    worker.launch {
      do delay(PAUSE_MS) while (engine.isSpeaking())
      if (this@SpeechModule.run !== run) return@launch
      run.isHeldUp = false
      if (!queue(run, engine)) fail(run, "speak_failed")
    }
  }

  /** Ends what is being read, and what is only about to be. */
  private fun silence() {
    session += 1
    val ended = run ?: return
    run = null
    engine?.stop()
    ended.sound.giveBack()
  }

  /** An engine that died, or gave way to another in the phone's settings, is replaced. */
  private suspend fun currentEngine(): SpeechEngine {
    engine?.let {
      if (it.isUsable()) return it
      run?.let { lost -> fail(lost, "engine_died") }
      it.close()
    }
    return SpeechEngine(context, progress).also { engine = it }
  }

  private val progress = object : UtteranceProgressListener() {
    override fun onStart(id: String) = follow(id) { run, index ->
      run.index = index
      sendEvent("onChunkStart", mapOf("session" to run.session, "index" to index))
    }

    override fun onDone(id: String) = follow(id) { run, index ->
      if (index == run.chunks.lastIndex) end(run, "onDone")
    }

    override fun onError(id: String, code: Int) = follow(id) { run, index ->
      run.index = index
      fail(run, "engine_$code")
    }

    @Deprecated("Android calls the one with the code")
    override fun onError(id: String) = onError(id, TextToSpeech.ERROR)

    override fun onStop(id: String, interrupted: Boolean) = follow(id) { run, _ ->
      engine?.let { goOnAfterOthers(run, it) }
    }
  }

  /** What an engine says of an older run comes too late to matter. */
  private fun follow(id: String, act: (run: Run, index: Int) -> Unit) {
    val (session, index) = id.split(':').map(String::toInt)
    worker.launch { run?.takeIf { it.session == session }?.let { act(it, index) } }
  }

  /** An engine that dies takes its queue along, without a word. */
  private suspend fun watch(run: Run, engine: SpeechEngine) {
    var silentLooks = 0
    while (this.run === run) {
      silentLooks = if (engine.isSpeaking()) 0 else silentLooks + 1
      // Between two texts an engine may be silent for a moment.
      if (silentLooks > 1) fail(run, "engine_died")
      delay(LOOK_EVERY_MS)
    }
  }

  private fun interrupt(session: Int, reason: String) {
    run?.takeIf { it.session == session }?.let { end(it, "onInterrupted", "reason" to reason) }
  }

  private fun fail(run: Run, code: String) =
    end(run, "onError", "index" to run.index, "code" to code, "online" to isOnline())

  private fun end(run: Run, event: String, vararg details: Pair<String, Any>) {
    silence()
    sendEvent(event, mapOf("session" to run.session, *details))
  }

  private fun isOnline(): Boolean {
    val connectivity = context.getSystemService(ConnectivityManager::class.java)
    val network = connectivity.getNetworkCapabilities(connectivity.activeNetwork)
    return network?.hasCapability(NET_CAPABILITY_VALIDATED) == true
  }

  private companion object {
    const val LOOK_EVERY_MS = 3000L
    const val PAUSE_MS = 500L
  }
}
