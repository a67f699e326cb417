import { type ComponentType, createContext, useContext } from 'react';
import { Listeners } from '@/frame/state/Listeners';
import { useSnapshot } from '@/frame/state/useSnapshot';

/**
 * Where the controls that show a person's number report the calls made from them. Whoever counts
 * calls registers here, so that neither has to know the other.
 */
interface PersonDialHook {
  onDialed: () => void;
  /** Shown under the number that was dialled last. */
  Notice: ComponentType;
}

let hook: PersonDialHook | null = null;
let lastDialer: object | null = null;
const listeners = new Listeners();

const currentHook = { getSnapshot: () => hook, subscribe: listeners.add };
const currentDialer = { getSnapshot: () => lastDialer, subscribe: listeners.add };

/** Answers what unregisters it; a later registration stays. */
export function registerPersonDialHook(registered: PersonDialHook): () => void {
  hook = registered;
  listeners.call();
  return () => {
    if (hook !== registered) return;
    hook = null;
    listeners.call();
  };
}

/** The dialer is any object that one control keeps for itself. */
export function notePersonDialed(dialer: object) {
  lastDialer = dialer;
  listeners.call();
  hook?.onDialed();
}

/** True around a screen that shows the notice in a place of its own. */
export const DialNoticeHost = createContext(false);

/** The notice to show under the control, when its number was the last one dialled. */
export function useDialNotice(dialer: object): ComponentType | null {
  const registered = useSnapshot(currentHook);
  const isLast = useSnapshot(currentDialer) === dialer;
  const isShownElsewhere = useContext(DialNoticeHost);
  return isLast && !isShownElsewhere ? (registered?.Notice ?? null) : null;
}
