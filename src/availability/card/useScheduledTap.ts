/*
 * Turns a tap on a reminder into a change on the availability card. After each drawing an effect
 * checks that the request, the meetings and an unlocked app are all there, lets `scheduledStep`
 * choose from the server's time and the current snapshot, and claims the request's key before
 * acting. The chosen step goes to `take`, which shows a message, opens the sheet or switches
 * availability on through the card's own actions.
 */
import { useEffect, useRef } from 'react';
import { isBlocking } from '@/applock/lockMachine';
import { useAppLockStatus } from '@/applock/useAppLock';
import { info } from '@/frame/kit/message';
import { getPresenceService, getScheduledTaps } from '@/services';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';
import type { MeetingContext } from '../meetings/MeetingWatch';
import {
  type ScheduledRequest,
  type ScheduledStep,
  scheduledStep,
} from '../schedule/scheduledStep';
import { newSheet, sheetMeeting } from '../sheet/sheetState';
import type { OwnActions } from './useOwnActions';

const texts = pl.people.scheduled;

interface Situation {
  /** Null until the member's meetings have been looked at. */
  context: MeetingContext | null;
  actions: OwnActions;
}

/** Does what a tap on the availability reminder asks for, as soon as everything is known. */
export function useScheduledTap(request: ScheduledRequest | null, { context, actions }: Situation) {
  const isUnlocked = !isBlocking(useAppLockStatus());
  const isShown = useRef(true);
  useEffect(() => {
    // Set here as well as at the start, since React's Strict Mode runs an effect again after its
    // cleanup.
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  // At each drawing: whatever was missing may have come, and a tap acts only once.
  useEffect(() => {
    const taps = getScheduledTaps();
    if (!request || !context || !isUnlocked || taps.isHandled(request.key)) return;
    const service = getPresenceService();
    const now = service.serverNow();
    const step = scheduledStep(request, {
      snapshot: service.getSnapshot(),
      serverNow: now,
      isFreeUntil: (until) =>
        sheetMeeting(context, newSheet({ kind: 'can_talk', choice: { until } }, now), now).type ===
        'none',
    });
    // Nothing is claimed yet, so a later drawing can try the same key again.
    if (step.type === 'wait') return;
    taps.claim(request.key, request.deliveredAt).then((claim) => {
      // While the claim was awaited, the card may have gone or the key may have been handled.
      if (claim === 'handled' || !isShown.current) return;
      // An 'unsaved' claim turns 'enable' into 'sheet': the same end is filled in, but the member
      // decides.
      const isUnsafe = step.type === 'enable' && claim === 'unsaved';
      take(isUnsafe ? { ...step, type: 'sheet' } : step, actions);
    });
  });
}

function take(
  step: Exclude<ScheduledStep, { type: 'wait' }>,
  { say, setSheet, enable }: OwnActions,
) {
  const now = getPresenceService().serverNow();
  if (step.type === 'already-on') {
    const { needTalkOn, alreadyOn } = texts;
    const text = step.kind === 'need_talk' ? needTalkOn : alreadyOn;
    setSheet(null);
    say(info(text(clockText(step.until))));
    return;
  }
  const chosen = { kind: 'can_talk', visibility: step.visibility } as const;
  if (step.type === 'passed') {
    setSheet(newSheet(chosen, now));
    say(info(texts.passed));
    return;
  }
  const sheet = newSheet({ ...chosen, choice: { until: step.until } }, now);
  if (step.type === 'sheet') {
    setSheet(sheet);
    say(null);
  } else {
    // The text names the end of the record handed back, not the one asked for; without a record
    // there is no text.
    enable(sheet, [], (own) => own && texts.enabledFromReminder(clockText(own.expiresAt)));
  }
}
