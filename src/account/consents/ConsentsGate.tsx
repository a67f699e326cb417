/*
 * Asks a member to accept changed consents and sends the answer to the profile service.
 * `ConsentsPanel` loads and shows the documents; `accept` runs inside `action`, whose message
 * comes back to the panel as its notice. Success changes nothing in this component's own state,
 * and the other results leave a message.
 */
import { useEffect, useState } from 'react';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import type { ConsentRef, ConsentVersion } from '../api/authApi';
import type { ProfileService } from '../profile/ProfileService';
import { ConsentsPanel } from './ConsentsPanel';
import { useConsentTicks } from './useConsentTicks';

interface ConsentsGateProps {
  service: ProfileService;
  required: readonly ConsentRef[];
  /** Brings the gate's top into view: when it opens, when it closes, and when it has a notice. */
  onNews: () => void;
}

/** Shown in place of what a member can't use before accepting the changed consents. */
export function ConsentsGate({ service, required, onNews }: ConsentsGateProps) {
  const action = useAction();
  const ticks = useConsentTicks();
  // Counting up gives the panel a value it hasn't had before, so it loads again even if the kinds
  // are the same.
  const [reloadKey, setReloadKey] = useState(0);
  const { errors, required: texts, submitReaccept } = pl.account.consents;

  const { message } = action;
  // Returned as the cleanup, `onNews` also runs on unmounting. Both calls repeat whenever the
  // function changes, so the caller has to pass a stable one.
  useEffect(() => {
    onNews();
    return onNews;
  }, [onNews]);
  useEffect(() => {
    if (message) onNews();
  }, [message, onNews]);

  const accept = (consents: ConsentVersion[]) => {
    action.run(async () => {
      const result = await service.acceptConsents(consents);
      switch (result.kind) {
        case 'ok':
          return;
        case 'consents-outdated':
          // Awaited before the key goes up, so that the documents are loaded again only after the
          // refresh of the required consents has ended.
          await service.refreshRequired();
          setReloadKey((key) => key + 1);
          return action.say(errors.outdated);
        case 'network':
          return action.say(errors.network);
        // Every result without a case of its own ends in the general message.
        default:
          return action.say(errors.generic);
      }
    });
  };
  return (
    <ConsentsPanel
      service={service}
      ticks={ticks}
      kinds={required.map(({ kind }) => kind)}
      title={texts.title}
      intro={texts.body}
      submitLabel={submitReaccept}
      notice={message?.text ?? null}
      reloadKey={reloadKey}
      busy={action.isBusy}
      onAccept={accept}
    />
  );
}
