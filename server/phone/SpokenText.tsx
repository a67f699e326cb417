import { SPOKEN_KEY } from '../../src/device/phone/spoken';
import { useStoredText } from './storedText';

/** What one would hear: a browser may have no Polish voice. */
export function SpokenText() {
  const text = useStoredText(SPOKEN_KEY);
  return (
    <section>
      <h2>Read aloud</h2>
      <p role="status" aria-label="Read aloud">
        {text ?? 'Silence.'}
      </p>
    </section>
  );
}
