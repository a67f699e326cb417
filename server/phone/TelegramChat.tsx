import { useState } from 'react';
import { HANDED_OVER_KEY, type HandedOver, handedOver } from '../../src/device/phone/handedOver';
import { useStoredText } from './storedText';

/** The server plays the bot, for both of its links. */
export function chatAddress({ target }: HandedOver): string | null {
  const { protocol, origin, pathname, searchParams } = new URL(target, location.href);
  if (protocol === 'tg:') return `/telegram/${searchParams.get('start')}`;
  return origin === location.origin && pathname.startsWith('/telegram/') ? pathname : null;
}

/** Opens by itself, as on a phone, once the app has asked for it. */
export function TelegramChat() {
  const [closedAt, setClosedAt] = useState(Date.now);
  const [newest] = useStoredText(HANDED_OVER_KEY) ? handedOver() : [];
  const address = newest && newest.at > closedAt ? chatAddress(newest) : null;
  if (!address) return null;
  return (
    <section ref={reveal}>
      <iframe className="chat" title="Telegram" src={address} />
      <button type="button" onClick={() => setClosedAt(Date.now())}>
        Close the chat
      </button>
    </section>
  );
}

const reveal = (section: HTMLElement | null) => section?.scrollIntoView({ block: 'nearest' });
