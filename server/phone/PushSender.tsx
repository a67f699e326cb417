/*
 * Triggers push messages on the server and hands those meant for this phone to the simulated app.
 * The sending and withdrawing buttons go through `carry`, which waits for the server's list of
 * messages, keeps the ones that bear the tray's token and feeds them to `arrive`. The other
 * buttons only change the server's state and leave the status line as it was.
 */
import { useState } from 'react';
import { arrive } from '../../src/device/phone/arrivals';
import { tray } from '../../src/device/phone/tray';
import { PUSH_KINDS } from '../../src/push/pushKinds';
import type { SentPush } from '../push/messages';
import { control } from './useServer';

/** Plays the service that carries the server's messages to the phone. */
export function PushSender() {
  const [outcome, setOutcome] = useState('');
  const [slotId, setSlotId] = useState('1');

  const carry = async (sending: Promise<SentPush[]>) => {
    const sent = await sending;
    // The token is read after the answer has come, so the one the phone holds at that moment
    // counts. With three messages of which one bears it, the line reads “3 sent, 1 to this phone.”
    const own = sent.filter(({ token }) => token === tray().pushToken.value);
    for (const { data } of own) arrive({ kind: 'message', data });
    setOutcome(`${sent.length} sent, ${own.length} to this phone.`);
  };
  return (
    <section>
      <h2>Push messages</h2>
      <div className="buttons">
        {PUSH_KINDS.map((kind) => (
          <button key={kind} type="button" onClick={() => carry(control('sendPush', kind))}>
            Send “{kind}”
          </button>
        ))}
        <button type="button" onClick={() => carry(control('withdrawPush'))}>
          Withdraw the latest
        </button>
      </div>
      <div className="buttons">
        <label>
          Meeting <input value={slotId} onChange={(event) => setSlotId(event.target.value)} />
        </label>
        <button type="button" onClick={() => control('changeMeeting', Number(slotId))}>
          Change the meeting
        </button>
        <button type="button" onClick={() => control('setPushSending', false)}>
          Stop sending
        </button>
        <button type="button" onClick={() => control('setPushSending', true)}>
          Send again
        </button>
      </div>
      <p role="status">{outcome}</p>
    </section>
  );
}
