/*
 * Lets the author search the groups they manage and choose one. Typing changes only typed; the
 * button copies it, trimmed, into search, and search alone drives the loading, so there is no
 * request for each keystroke.
 */
import { useCallback, useState } from 'react';
import { Choice } from '@/admin/kit/Choice';
import { Field } from '@/admin/kit/Field';
import { LoadedData } from '@/admin/kit/LoadedData';
import { Body } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { Button } from '@/frame/kit/Button';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import type { GroupTarget } from './announcementForm';

const texts = pl.announcements.editor;

interface GroupPickerProps {
  /**
   * The choice lives in the form and not here, so a search whose results lack the chosen group
   * doesn't undo it.
   */
  groupId: number | null;
  onChange: (group: GroupTarget) => void;
  errors?: readonly string[];
  disabled: boolean;
}

/** One of the groups that the author looks after. */
export function GroupPicker({ groupId, onChange, errors, disabled }: GroupPickerProps) {
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState('');
  // The callback changes only with search, and a changed callback is what makes the list load
  // anew. Just the first page is requested, so a group further down has to be found by a narrower
  // search. The first load uses the empty search.
  const load = useFocusLoad(
    useCallback(() => getMeetingPanelService().managed(search, 1), [search]),
  );
  return (
    <>
      <Field label={texts.groupSearch} value={typed} onChange={setTyped} editable={!disabled} />
      <Button
        label={texts.groupSearchButton}
        disabled={disabled}
        onPress={() => setSearch(typed.trim())}
      />
      <LoadedData load={load}>
        {({ results }) =>
          results.length === 0 ? (
            <Body>{texts.groupNone}</Body>
          ) : (
            <Choice
              label={texts.group}
              options={results.map(({ id, name }) => ({ value: id, label: name }))}
              value={groupId}
              onChange={(id) => {
                // Choice reports only the id, but the form keeps the name as well, so the whole
                // group is looked up in the results on screen.
                const group = results.find((one) => one.id === id);
                if (group) onChange(group);
              }}
              errors={errors}
              disabled={disabled}
            />
          )
        }
      </LoadedData>
    </>
  );
}
