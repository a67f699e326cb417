/*
 * Edits the slots of a proposal one at a time. Which one is shown is kept in sending.place,
 * outside this step, so that errors found on sending can point to a slot. Adding and removing
 * change the form and the place together.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Choice } from '../../../kit/Choice';
import { Body, Heading } from '../../../kit/PanelTexts';
import { errorsUnder } from '../../forms/errorsUnder';
import { NEW_SLOT, type SlotFormValue } from '../../forms/slotForm';
import { SlotForm } from '../../slot/SlotForm';
import type { StepProps } from './stepProps';

const { proposal: texts } = pl.meetingPanel;

export function SlotsStep({ form, onChange, options, sending }: StepProps) {
  const { slots } = form;
  const { place, goTo, write } = sending;
  // The place may lie past the end of the list: with two slots, place 5 shows index 1.
  const shown = Math.min(place.slot, slots.length - 1);
  const value = slots[shown] ?? NEW_SLOT;
  const max = options.limits.max_proposal_slots;
  const show = (slot: number) => goTo({ step: 'slots', slot });

  const change = (changed: SlotFormValue) =>
    onChange({ ...form, slots: slots.map((slot, index) => (index === shown ? changed : slot)) });
  const add = () => {
    onChange({ ...form, slots: [...slots, NEW_SLOT] });
    // The list in hand is still the old one, so its length is the index of the new slot: with two
    // slots, the third gets index 2.
    show(slots.length);
  };
  const remove = () => {
    onChange({ ...form, slots: slots.filter((_, index) => index !== shown) });
    // Shows the slot before the removed one; when the first goes, index 0 is the one that followed
    // it.
    show(Math.max(0, shown - 1));
    // They name the slots by their places, which are others now.
    write.say(null);
  };

  return (
    <>
      {slots.length > 1 && (
        <Choice
          label={texts.stepSlots}
          options={slots.map((_, index) => ({ value: index, label: texts.slotTab(index + 1) }))}
          value={shown}
          onChange={show}
        />
      )}
      <Heading level={2}>{texts.slotTab(shown + 1)}</Heading>
      <SlotForm
        isProposal
        value={value}
        onChange={change}
        options={options}
        errors={errorsUnder(`slots.${shown}.`, write.errors)}
        disabled={false}
      />
      {slots.length < max ? (
        <Button label={texts.addSlot} onPress={add} />
      ) : (
        <Body small>{texts.slotsLimit(max)}</Body>
      )}
      {slots.length > 1 && <Button label={texts.removeSlot} onPress={remove} />}
    </>
  );
}
