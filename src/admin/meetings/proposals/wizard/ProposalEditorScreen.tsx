/*
 * Loads the options and, if asked, an earlier proposal, keeps the draft, and picks the view by the
 * outcome. While the outcome is null the steps are shown; "unanswered" gives the locked view and
 * "sent" the final one. The draft and the place are held above the keyed PanelScreen, so they
 * outlast the remount that a change of step or slot causes.
 */
import { useCallback, useState } from 'react';
import type { ReadResult } from '@/account/session/callResults';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { LoadedData } from '../../../kit/LoadedData';
import { PanelScreen } from '../../../kit/PanelScreen';
import { Body, Heading } from '../../../kit/PanelTexts';
import { useFocusLoad } from '../../../kit/useFocusLoad';
import { newProposalForm, type ProposalForm, proposalFormOf } from '../../forms/proposalForm';
import type { PanelOptions } from '../../records/options';
import type { MeetingProposal } from '../../records/proposals';
import { LockedView } from './LockedView';
import { ProposalSteps } from './ProposalSteps';
import { SentView } from './SentView';
import { useProposalSending } from './useProposalSending';

const { proposal: texts } = pl.meetingPanel;

interface Draft {
  form: ProposalForm;
  /** As it was before the first change. */
  initial: ProposalForm;
}

/** Asks for a group to be listed; `from` is an earlier proposal that this one begins with. */
export function ProposalEditorScreen({ from }: { from: string | null }) {
  // Without useCallback each render would hand useFocusLoad a new function.
  const read = useCallback(() => readAll(from), [from]);
  const load = useFocusLoad(read);
  const [draft, setDraft] = useState<Draft | null>(null);
  const sending = useProposalSending();
  const { outcome, write, place } = sending;
  // Compares contents, so an edit that is typed and then taken back leaves the draft unchanged.
  const isDirty = draft !== null && JSON.stringify(draft.form) !== JSON.stringify(draft.initial);
  useDiscardGuard(isDirty && outcome === null, { isSaving: write.isBusy });

  if (outcome?.kind === 'sent') {
    return (
      <PanelScreen>
        <Heading>{texts.title}</Heading>
        <SentView {...outcome} />
      </PanelScreen>
    );
  }
  return (
    // Each step begins at its top, however far down the one before was scrolled.
    <PanelScreen key={`${place.step} ${place.slot}`} refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <LoadedData load={load}>
        {({ options, earlier }) => {
          // Until the first change the form follows the loaded data. From then on the draft holds
          // both versions, so a later load can't overwrite what was typed.
          const initial = draft?.initial ?? initialForm(options, earlier);
          const form = draft?.form ?? initial;
          return outcome ? (
            <LockedView form={form} options={options} sending={sending} />
          ) : (
            <>
              {earlier && <Body small>{texts.again}</Body>}
              <ProposalSteps
                form={form}
                onChange={(changed) => setDraft({ form: changed, initial })}
                options={options}
                sending={sending}
              />
            </>
          );
        }}
      </LoadedData>
    </PanelScreen>
  );
}

/**
 * With no fellowship to choose from, a new form begins with an empty code.
 */
const initialForm = ({ fellowships }: PanelOptions, earlier: MeetingProposal | null) =>
  earlier ? proposalFormOf(earlier) : newProposalForm(fellowships[0]?.code ?? '');

async function readAll(
  from: string | null,
): Promise<ReadResult<{ options: PanelOptions; earlier: MeetingProposal | null }>> {
  const service = getMeetingPanelService();
  // Both reads run side by side; without an earlier id, null passes straight through Promise.all.
  const [options, earlier] = await Promise.all([
    service.options(),
    from ? service.proposal(from) : null,
  ]);
  // If both reads fail, the failure of the options is the one reported.
  if (options.kind === 'failed') return options;
  if (earlier?.kind === 'failed') return earlier;
  return { kind: 'ok', data: { options: options.data, earlier: earlier?.data ?? null } };
}
