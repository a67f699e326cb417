import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { useWrite, type Write } from '../../kit/useWrite';
import type { MeetingProposal } from '../records/proposals';

interface Decision extends Write {
  /** Nobody knows yet whether the proposal is decided: it can't be decided again before that. */
  isInDoubt: boolean;
}

/** Changes a proposal; what an answer leaves open, or somebody else has decided, is looked up. */
export function useDecision(proposal: MeetingProposal, refresh: () => void): Decision {
  const write = useWrite();
  const [doubted, setDoubted] = useState<MeetingProposal | null>(null);
  const isInDoubt = doubted === proposal;

  const send = async <Data>(change: () => Promise<WriteResult<Data>>) => {
    const result = await write.send(change);
    if (result?.kind === 'uncertain' || result?.kind === 'conflict') {
      setDoubted(proposal);
      refresh();
    }
    return result;
  };
  const isAnswered = write.notice?.offersReload && !isInDoubt;
  return { ...write, send, isInDoubt, notice: isAnswered ? null : write.notice };
}
