/** How long a chunk takes where the browser has no Polish voice: enough to see it pass. */
const SILENT_CHUNK_MS = 1000;

/** Says a text with the browser's Polish voice, if it has one; otherwise lets its time pass. */
export async function utter(text: string, rate: number): Promise<void> {
  const voice = window.speechSynthesis
    ?.getVoices()
    .find(({ lang }) => lang.toLowerCase().startsWith('pl'));
  if (!voice) {
    await new Promise((resolve) => setTimeout(resolve, SILENT_CHUNK_MS / rate));
    return;
  }
  const utterance = new SpeechSynthesisUtterance(text);
  utterance.voice = voice;
  utterance.lang = voice.lang;
  utterance.rate = rate;
  await new Promise((resolve) => {
    utterance.onend = resolve;
    utterance.onerror = resolve;
    speechSynthesis.speak(utterance);
  });
}

export function fallSilent() {
  window.speechSynthesis?.cancel();
}
