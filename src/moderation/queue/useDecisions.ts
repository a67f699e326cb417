import { useState } from 'react';
import { confirmAction } from '@/frame/kit/confirmAction';
import { useAction } from '@/frame/kit/useAction';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { getModerationService } from '@/services';
import { pl } from '@/text/pl';
import type { ModerationFailure } from '../moderationFailure';
import type { Decision } from '../vocabulary';
import type { useQueue } from './useQueue';

const texts = pl.moderation.admin;

/** What a moderator has chosen and written about a report, and not sent or not got through. */
export interface DecisionDraft {
  decision: Decision | null;
  note: string;
}

const EMPTY_DRAFT: DecisionDraft = { decision: null, note: '' };

/** One decision at a time. What was written for a report stays until it is decided or given up. */
export function useDecisions(
  queue: Pick<ReturnType<typeof useQueue>, 'items' | 'reload' | 'startOver'>,
) {
  const { isBusy, run } = useAction();
  const [openId, setOpenId] = useState<number | null>(null);
  const [drafts, setDrafts] = useState<Record<number, DecisionDraft>>({});
  const [failure, setFailure] = useState<ModerationFailure | null>(null);
  const [isSaved, setSaved] = useState(false);

  const isOpen = queue.items?.some(({ id }) => id === openId) ?? false;
  const isTyped = isOpen && openId !== null && drafts[openId]?.note.trim();
  useTypedTextGuard(Boolean(isTyped), isBusy);

  const setDraft = (id: number, draft: DecisionDraft) =>
    setDrafts((all) => ({ ...all, [id]: draft }));
  const forget = (id: number) => setDraft(id, EMPTY_DRAFT);
  const clearNews = () => {
    setFailure(null);
    setSaved(false);
  };

  const decide = (id: number, decision: Decision, note: string) =>
    run(async () => {
      if (!(await confirmDecision(decision))) return;
      clearNews();
      const result = await getModerationService().decide(id, decision, note);
      const reason = result.kind === 'ok' ? null : result.reason;
      setSaved(reason === null);
      setFailure(reason);
      if (reason === 'invalid') return;
      if (reason === null || reason === 'already-decided') forget(id);
      setOpenId(null);
      // After a lost answer the old list would deny what may have been decided.
      if (reason === 'uncertain') queue.startOver();
      else await queue.reload();
    });

  return {
    isBusy,
    openId,
    open: setOpenId,
    giveUp: (id: number) => {
      forget(id);
      setOpenId(null);
    },
    draftOf: (id: number) => drafts[id] ?? EMPTY_DRAFT,
    setDraft,
    decide,
    failure,
    isSaved,
    /** For a fresh look at the list. */
    startOver: () => {
      clearNews();
      setOpenId(null);
    },
  };
}

/** Only what takes somebody's account away needs a second thought. */
async function confirmDecision(decision: Decision): Promise<boolean> {
  if (decision !== 'freeze' && decision !== 'ban') return true;
  const { confirmTitle, confirmBody, confirmYes } = texts;
  return confirmAction(confirmTitle[decision], confirmBody[decision], confirmYes[decision]);
}
