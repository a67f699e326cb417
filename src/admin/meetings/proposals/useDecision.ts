import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { pl } from '@/text/pl';
import { type Notice, useWrite, type Write } from '../../kit/useWrite';
import type { MeetingProposal } from '../records/proposals';

interface Decision extends Write {
  /** Nobody knows yet whether the proposal is decided: it can't be decided again before that. */
  isInDoubt: boolean;
}

const NOTHING_SAVED: Notice = { text: pl.meetingPanel.common.discardBody };

/** Changes a proposal; what an answer leaves open, or somebody else has decided, is looked up. */
export function useDecision(proposal: MeetingProposal, refresh: () => void): Decision {
  const write = useWrite();
  const [isInDoubt, setInDoubt] = useState(false);
  const [shown, setShown] = useState(proposal);
  if (shown !== proposal) {
    setShown(proposal);
    setInDoubt(false);
  }

  const send = async <Data>(change: () => Promise<WriteResult<Data>>) => {
    const result = await write.send(change);
    if (result?.kind === 'uncertain' || result?.kind === 'conflict') {
      setInDoubt(true);
      refresh();
    }
    return result;
  };
  const isAnswered = write.notice?.offersReload && !isInDoubt;
  const answer = proposal.status === 'pending' ? NOTHING_SAVED : null;
  return { ...write, send, isInDoubt, notice: isAnswered ? answer : write.notice };
}
