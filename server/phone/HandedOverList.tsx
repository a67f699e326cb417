/*
 * Lists what the app handed to other apps, read from stored text, with the time of each item.
 * Target shows an item as a link where a browser can open it, and as plain text otherwise.
 */
import { HANDED_OVER_KEY, type HandedOver, handedOver } from '../../src/device/phone/handedOver';
import { useStoredText } from './storedText';
import { chatAddress } from './TelegramChat';

/** What the app gave to other apps. */
export function HandedOverList() {
  // Without stored text the list is empty and handedOver is not called.
  const items = useStoredText(HANDED_OVER_KEY) ? handedOver() : [];
  return (
    <section>
      <h2>Handed to other apps</h2>
      {items.length === 0 && <p>Calls, links and shares of the app show up here.</p>}
      <ol className="handedOver" aria-label="Handed to other apps">
        {items.map((item) => (
          <li key={`${item.at} ${item.target}`}>
            <time>{new Date(item.at).toLocaleTimeString('pl')}</time>
            <Target item={item} />
          </li>
        ))}
      </ol>
    </section>
  );
}

function Target({ item }: { item: HandedOver }) {
  const { kind, target, details } = item;
  const chat = chatAddress(item);
  // A chat address wins over the target as the place to go, though the text shown stays the
  // target.
  if (chat || /^https?:/.test(target)) {
    return (
      <a href={chat ?? target} target="_blank" rel="noreferrer">
        {target}
      </a>
    );
  }
  return (
    <span>
      {kind === 'link' ? '' : `${kind}: `}
      {target}
      {details !== undefined && <pre>{textOf(details)}</pre>}
    </span>
  );
}

/**
 * A string stays as it is, since JSON would put quotes around it.
 */
const textOf = (details: unknown) =>
  typeof details === 'string' ? details : JSON.stringify(details, null, 2);
