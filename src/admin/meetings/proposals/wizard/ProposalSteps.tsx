/*
 * Shows the step at the current place, with buttons to its neighbours and the latest notice below.
 * Moving on checks nothing: errors are dealt with on sending, which may itself change the place.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { NoticeView } from '../../../kit/NoticeView';
import { Heading } from '../../../kit/PanelTexts';
import type { ProposalStep } from '../../forms/proposalForm';
import { GroupStep } from './GroupStep';
import { NoteStep } from './NoteStep';
import { SlotsStep } from './SlotsStep';
import { SummaryStep } from './SummaryStep';
import type { StepProps } from './stepProps';

const { proposal: texts } = pl.meetingPanel;

/**
 * The order here is the order of the wizard.
 */
const STEPS: { step: ProposalStep; title: string; Fields: typeof GroupStep }[] = [
  { step: 'group', title: texts.stepGroup, Fields: GroupStep },
  { step: 'slots', title: texts.stepSlots, Fields: SlotsStep },
  { step: 'note', title: texts.stepNote, Fields: NoteStep },
  { step: 'summary', title: texts.stepSummary, Fields: SummaryStep },
];

export function ProposalSteps(props: StepProps) {
  // goTo takes a whole place. Spreading the old one keeps the slot, so slot 2 of "slots" is still
  // the one shown after a visit to "note".
  const { place, goTo, write } = props.sending;
  const position = STEPS.findIndex(({ step }) => step === place.step);
  const current = STEPS[position];
  // An index past either end gives undefined, which drops the button: "group" (0) has no previous
  // step and "summary" (3) no next one.
  const next = STEPS[position + 1];
  const previous = STEPS[position - 1];
  if (!current) return null;
  return (
    <>
      <Heading level={2}>{current.title}</Heading>
      <current.Fields {...props} />
      {next && (
        <Button primary label={texts.next} onPress={() => goTo({ ...place, step: next.step })} />
      )}
      {previous && (
        <Button
          label={texts.back}
          lasting={texts.back}
          disabled={write.isBusy}
          onPress={() => goTo({ ...place, step: previous.step })}
        />
      )}
      <NoticeView notice={write.notice} />
    </>
  );
}
