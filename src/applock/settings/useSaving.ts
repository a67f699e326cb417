import { useState } from 'react';
import { pl } from '@/text/pl';
import { error, info, type Message } from '../message';

export const saveFailed = error(pl.appLock.saveFailed);

/** One change of the settings at a time, and what there is to say about the last one. */
export interface Saving {
  isBusy: boolean;
  message: Message | null;
  say: (message: Message | null) => void;
  /** The work answers what to say when it has ended. */
  run: (work: () => Promise<Message | null>) => Promise<void>;
}

export function useSaving(): Saving {
  const [isBusy, setBusy] = useState(false);
  const [message, say] = useState<Message | null>(null);
  const run = async (work: () => Promise<Message | null>) => {
    if (isBusy) return;
    setBusy(true);
    say(info(pl.appLock.saving));
    say(await work().catch(() => saveFailed));
    setBusy(false);
  };
  return { isBusy, message, say, run };
}
