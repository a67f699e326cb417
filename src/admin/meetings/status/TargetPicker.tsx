/*
 * Lets an admin search for a group by text and pick one from the results. The search text, results
 * and message are local state, while the chosen target belongs to the parent and changes only
 * through onChange. A search runs on the button press, not while typing.
 */
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { Alarm } from '../../kit/Alarm';
import { Choice } from '../../kit/Choice';
import { Field } from '../../kit/Field';
import { readFailureText } from '../../kit/failureTexts';
import { Body, Heading } from '../../kit/PanelTexts';
import type { PanelGroup } from '../records/editorState';
import type { MoveTarget } from '../records/values';

const { status: texts } = pl.meetingPanel;
/**
 * Counted after trimming: " a " has one character and is refused, "ab" is sent.
 */
const SEARCH_MIN = 2;

const lineOf = ({ name, city }: MoveTarget) => texts.targetLine(name, city);

interface TargetPickerProps {
  group: PanelGroup;
  /**
   * Null while nothing is chosen and again after clearing.
   */
  target: MoveTarget | null;
  onChange: (target: MoveTarget | null) => void;
  disabled: boolean;
}

/** The group that this one has moved to, among those of its fellowship. */
export function TargetPicker({ group, target, onChange, disabled }: TargetPickerProps) {
  const [typed, setTyped] = useState('');
  // Replaced only by a search that succeeds. A text that is too short or a failed call leaves the
  // earlier results on the screen, with the message above them.
  const [found, setFound] = useState<MoveTarget[]>([]);
  const [message, setMessage] = useState<string | null>(null);
  const [isSearching, setSearching] = useState(false);

  const search = async () => {
    const text = typed.trim();
    if (text.length < SEARCH_MIN) return setMessage(texts.targetShort);
    setMessage(null);
    setSearching(true);
    const result = await getMeetingPanelService().moveTargets(group.fellowship, text, group.id);
    // Comes before the result is looked at, so the button stops being busy after a failure too.
    setSearching(false);
    if (result.kind === 'failed') return setMessage(readFailureText(result.reason));
    setFound(result.data);
    // An empty result hides the list, so this message is the only sign that the search has run.
    if (result.data.length === 0) setMessage(texts.targetNone);
  };

  // The chosen group is drawn from target, not from the results, so it stays visible when a later
  // search finds others. Choice reports just an id, and the whole entry is looked up in found
  // because the parent keeps its name and city as well.
  return (
    <>
      <Heading level={2}>{texts.targetHeading}</Heading>
      {target && (
        <>
          <Body>{texts.targetChosen(lineOf(target))}</Body>
          <Button label={texts.targetClear} disabled={disabled} onPress={() => onChange(null)} />
        </>
      )}
      <Field label={texts.targetSearch} value={typed} onChange={setTyped} editable={!disabled} />
      <Button
        label={texts.targetSearchButton}
        disabled={disabled}
        busy={isSearching}
        onPress={search}
      />
      <Alarm polite text={message} />
      {found.length > 0 && (
        <Choice
          label={texts.targetHeading}
          options={found.map((group) => ({ value: group.id, label: lineOf(group) }))}
          value={target?.id ?? null}
          onChange={(chosen) => onChange(found.find(({ id }) => id === chosen) ?? null)}
          disabled={disabled}
        />
      )}
    </>
  );
}
