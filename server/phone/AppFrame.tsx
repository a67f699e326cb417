import { useRef, useState } from 'react';

const WIDTHS = [320, 360, 390, 412, 430];

interface AppFrameProps {
  /** Counts the runs of the app: a new one has no way back to the screens of the last. */
  starts: number;
  onRestart: () => void;
}

export function AppFrame({ starts, onRestart }: AppFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [width, setWidth] = useState(390);
  return (
    <section className="phone" aria-label="App">
      <iframe key={starts} ref={frame} title="Tavelin" src="/" style={{ width }} />
      <div className="buttons">
        <button type="button" onClick={() => goBack(frame.current?.contentWindow?.navigation)}>
          Back
        </button>
        <button
          type="button"
          onClick={() => frame.current?.contentWindow?.location.replace('about:blank')}
        >
          Close the app
        </button>
        <button type="button" onClick={onRestart}>
          Restart the app
        </button>
        <label>
          Width{' '}
          <select value={width} onChange={(event) => setWidth(Number(event.target.value))}>
            {WIDTHS.map((option) => (
              <option key={option}>{option}</option>
            ))}
          </select>
        </label>
      </div>
    </section>
  );
}

/** The history of the tab would lead on to whatever was open before this page. */
function goBack(navigation?: Navigation) {
  if (navigation?.canGoBack) navigation.back();
}
