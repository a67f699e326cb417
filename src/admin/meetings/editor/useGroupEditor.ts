import { useCallback, useMemo, useRef, useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { getMeetingPanelService } from '@/services';
import { type FocusLoad, useFocusLoad } from '../../kit/useFocusLoad';
import type { GroupEditorState } from '../records/editorState';

export interface GroupEditor {
  load: FocusLoad<GroupEditorState>;
  /** Shows what a change has made of the group. */
  change: <State extends GroupEditorState | undefined>(
    write: () => Promise<WriteResult<State>>,
  ) => Promise<WriteResult<State>>;
  confirm: () => Promise<WriteResult<string>>;
}

/** One group, with changes from several places of the screen at the same time. */
export function useGroupEditor(groupId: number): GroupEditor {
  const read = useCallback(() => getMeetingPanelService().editor(groupId), [groupId]);
  const load = useFocusLoad(read);
  const changes = useRef({ running: 0, haveOverlapped: false });
  const [confirmedAt, setConfirmedAt] = useState<string | null>(null);

  const change: GroupEditor['change'] = async (write) => {
    const { current } = changes;
    current.running += 1;
    current.haveOverlapped ||= current.running > 1;
    const result = await write();
    current.running -= 1;
    // Of two answers the later one may be the older state.
    const isNewest = !current.haveOverlapped;
    if (current.running === 0) current.haveOverlapped = false;
    if (result.kind === 'ok') {
      if (result.data && isNewest) load.set(result.data);
      else load.refresh();
    }
    return result;
  };

  const confirm = async () => {
    const result = await getMeetingPanelService().confirm(groupId);
    if (result.kind === 'ok') setConfirmedAt(result.data);
    return result;
  };

  const state = useMemo(() => withConfirmation(load.state, confirmedAt), [load.state, confirmedAt]);
  return { load: { ...load, state }, change, confirm };
}

/** A confirmation says nothing about the rest of the data, which may be on its way meanwhile. */
function withConfirmation(
  state: FocusLoad<GroupEditorState>['state'],
  confirmedAt: string | null,
): typeof state {
  if (state.kind !== 'ready' || confirmedAt === null) return state;
  const { group, slots } = state.data;
  if (group.confirmed_at && Date.parse(group.confirmed_at) >= Date.parse(confirmedAt)) return state;
  const confirmed = { ...group, confirmed_at: confirmedAt, needs_confirmation: false };
  return { kind: 'ready', data: { group: confirmed, slots } };
}
