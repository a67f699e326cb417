/*
 * Carries a proposal from the form to the server and keeps the outcome and the member's place in
 * the wizard. A form is first checked and made into a body, which is then submitted; a body that
 * went out before can be submitted directly. Errors found before or after the sending are shown
 * the same way, and move the member to the step they belong to, if there is one.
 */
import { useState } from 'react';
import { mainAdminCovers } from '@/account/standing';
import { useAccount } from '@/account/useAccount';
import type { FieldErrors } from '@/api/reply';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { useClientReference } from '../../../kit/useClientReference';
import { useWrite, type Write } from '../../../kit/useWrite';
import {
  type ProposalBody,
  type ProposalForm,
  type ProposalStep,
  proposalBody,
  stepOfErrors,
} from '../../forms/proposalForm';
import type { MeetingProposal } from '../../records/proposals';

const { proposal: texts } = pl.meetingPanel;

export interface Sent {
  proposal: MeetingProposal;
  /** The member's role should have listed the group at once. */
  wasPromised: boolean;
}

interface Place {
  step: ProposalStep;
  slot: number;
}

export interface ProposalSending {
  /** Null until it is sent; "unanswered" while nobody knows whether it has arrived. */
  outcome: ({ kind: 'sent' } & Sent) | { kind: 'unanswered'; body: ProposalBody } | null;
  write: Write;
  /** Where in the form the member is. */
  place: Place;
  goTo: (place: Place) => void;
  send: (form: ProposalForm) => void;
  submit: (body: ProposalBody) => Promise<void>;
}

export function useProposalSending(): ProposalSending {
  const { state, service: account } = useAccount();
  const write = useWrite();
  const [outcome, setOutcome] = useState<ProposalSending['outcome']>(null);
  const [place, goTo] = useState<Place>({ step: 'group', slot: 0 });
  const referenceFor = useClientReference();

  const showErrors = (errors: FieldErrors) => {
    write.say({ text: texts.fixErrors }, errors);
    const wrong = stepOfErrors(errors);
    if (wrong) goTo(wrong);
  };

  const submit = async (body: ProposalBody) => {
    const { fellowship, region } = body.group;
    // Worked out before the sending, so it reflects the roles that the member had then.
    const isPromised = mainAdminCovers(state.standing, fellowship, region);
    // A result of a kind not handled below, or none, leaves the outcome as it was, so a locked
    // proposal stays locked.
    const result = await write.send(() => getMeetingPanelService().submitProposal(body));
    switch (result?.kind) {
      case 'ok': {
        setOutcome({ kind: 'sent', proposal: result.data, wasPromised: isPromised });
        // The roles in hand are out of date.
        if (isPromised && !isListed(result.data)) account.refreshAccount();
        return;
      }
      case 'uncertain':
        // The body is kept as it was sent, client_ref included, so that the next try repeats the
        // same request.
        setOutcome({ kind: 'unanswered', body });
        return write.say({ text: texts.uncertain });
      case 'invalid':
        setOutcome(null);
        return showErrors(result.errors);
      case 'conflict':
        return setOutcome(null);
    }
  };

  const send = (form: ProposalForm) => {
    // The reference is asked for with the finished body and then put in place of the one given
    // here.
    const { body, errors } = proposalBody(form, '');
    if (!body) return showErrors(errors);
    submit({ ...body, client_ref: referenceFor(body) });
  };

  return { outcome, write, place, goTo, send, submit };
}

/**
 * "accepted" without a group id doesn't count, so after a true result created_group_id can be used
 * as a number.
 */
export const isListed = ({ status, created_group_id }: MeetingProposal) =>
  status === 'accepted' && created_group_id !== null;
