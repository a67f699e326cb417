import { useRef, useState } from 'react';

const WIDTHS = [320, 360, 390, 412, 430];

export function AppFrame() {
  const frame = useRef<HTMLIFrameElement>(null);
  const [width, setWidth] = useState(390);
  const open = (address: string) => frame.current?.contentWindow?.location.replace(address);
  return (
    <section className="phone" aria-label="App">
      <iframe ref={frame} title="Tavelin" src="/" style={{ width }} />
      <div className="buttons">
        <button type="button" onClick={() => frame.current?.contentWindow?.history.back()}>
          Back
        </button>
        <button type="button" onClick={() => open('about:blank')}>
          Close the app
        </button>
        <button type="button" onClick={() => open('/')}>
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
