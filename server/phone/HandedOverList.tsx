import { useState } from 'react';
import { HANDED_OVER_KEY, type HandedOver, handedOver } from '../../src/device/phone/handedOver';
import { useStoredText } from './storedText';

/** What the app gave to other apps. Links to the bot open right here. */
export function HandedOverList() {
  const items = useStoredText(HANDED_OVER_KEY) ? handedOver() : [];
  const [chat, setChat] = useState<string | null>(null);
  return (
    <section>
      <h2>Handed to other apps</h2>
      {items.length === 0 && <p>Calls, links and shares of the app show up here.</p>}
      <ol className="handedOver" aria-label="Handed to other apps">
        {items.map((item) => (
          <li key={`${item.at} ${item.target}`}>
            <time>{new Date(item.at).toLocaleTimeString('pl')}</time>
            <Target item={item} openChat={setChat} />
          </li>
        ))}
      </ol>
      {chat && <iframe className="chat" title="Telegram" src={chat} />}
    </section>
  );
}

interface TargetProps {
  item: HandedOver;
  openChat: (address: string) => void;
}

function Target({ item: { kind, target, details }, openChat }: TargetProps) {
  const chat = chatAddress(target);
  if (chat) {
    return (
      <button type="button" className="link" onClick={() => openChat(chat)}>
        Open the chat in Telegram
      </button>
    );
  }
  if (/^https?:/.test(target)) {
    return (
      <a href={target} target="_blank" rel="noreferrer">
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

/** This server plays the bot, for both of its links. */
function chatAddress(target: string): string | null {
  const { protocol, origin, pathname, searchParams } = new URL(target, location.href);
  if (protocol === 'tg:') return `/telegram/${searchParams.get('start')}`;
  return origin === location.origin && pathname.startsWith('/telegram/') ? pathname : null;
}

const textOf = (details: unknown) =>
  typeof details === 'string' ? details : JSON.stringify(details, null, 2);
