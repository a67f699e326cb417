import { useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { useEffect, useRef, useState } from 'react';
import { pl } from '@/text/pl';
import { Listeners } from '../state/Listeners';
import { useSnapshot } from '../state/useSnapshot';
import { confirmAction } from './confirmAction';

const { common } = pl;

interface DiscardGuardOptions {
  title?: string;
  body?: string;
  yes?: string;
  /** Nobody can tell yet what there is to discard, so leaving waits until the save has ended. */
  isSaving?: boolean;
  /** Nobody knows whether the changes have been saved, so nobody is told that they weren't. */
  isUnanswered?: boolean;
}

let abandonments = 0;
const abandoned = new Listeners();
const abandonmentCount = { getSnapshot: () => abandonments, subscribe: abandoned.add };

/** Whoever typed into the forms that are open now has lost them: nobody is asked any more. */
export function abandonForms() {
  abandonments += 1;
  abandoned.call();
}

/** Called when somebody would rather keep one of the forms that they were about to leave. */
const kept = new Listeners();

/** For what drops typed text without leaving the screen. */
export const confirmDiscard = (): Promise<boolean> =>
  confirmAction(common.discardTitle, common.discardBody, common.discardYes);

/**
 * Asks before the member leaves changes behind that nobody has saved. Answers how a screen closes
 * itself without a question, as after a save.
 */
export function useDiscardGuard(
  isDirty: boolean,
  {
    isSaving = false,
    isUnanswered = false,
    title = isUnanswered ? common.leaveTitle : common.discardTitle,
    body = isUnanswered ? common.uncertain : common.discardBody,
    yes = isUnanswered ? common.leaveYes : common.discardYes,
  }: DiscardGuardOptions = {},
): (leave: () => void) => void {
  const navigation = useNavigation();
  const [leave, setLeave] = useState<(() => void) | null>(null);
  const abandonmentsNow = useSnapshot(abandonmentCount);
  const [abandonmentsBefore] = useState(abandonmentsNow);
  const isFree = leave !== null || abandonmentsNow !== abandonmentsBefore;
  const leaveBy = (go: () => void) => setLeave(() => go);

  const [waiting, setWaiting] = useState<(() => void) | null>(null);
  /** Typed back to what it was, a form may still have been saved as it read in between. */
  const [wasSent, setWasSent] = useState(false);
  const isInDoubt = isUnanswered && (wasSent || isDirty);
  if (wasSent !== isInDoubt) setWasSent(isInDoubt);
  const hasChanges = isDirty || isInDoubt;

  usePreventRemove(!isFree && (hasChanges || isSaving), ({ data: { action } }) => {
    const go = () => navigation.dispatch(action);
    if (isSaving) return setWaiting(() => go);
    confirmAction(title, body, yes).then((isSure) => {
      if (isSure) leaveBy(go);
      else kept.call();
    });
  });

  // Another form has held them all back: what is typed from now on is worth a question again.
  useEffect(() => kept.add(() => setLeave(null)), []);
  // By now the screen may be left: the guard above has heard of it first.
  useEffect(() => leave?.(), [leave]);
  useEffect(() => {
    if (isSaving || !waiting) return;
    setWaiting(null);
    // What could not be saved stays in view, with the reason beside it.
    if (!hasChanges) setLeave(() => waiting);
  }, [isSaving, hasChanges, waiting]);

  // A form may close with its save, before the screen has heard that somebody wants to leave.
  const stillWaiting = useRef(waiting);
  useEffect(() => {
    stillWaiting.current = waiting;
  }, [waiting]);
  useEffect(
    () => () => {
      if (navigation.isFocused()) stillWaiting.current?.();
    },
    [navigation],
  );

  return leaveBy;
}
