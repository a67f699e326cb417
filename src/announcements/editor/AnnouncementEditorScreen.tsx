/*
 * Prepares what the editor needs before it is shown. An existing announcement comes from the
 * hand-off, and without one the screen says that it wasn't found. A new one either has its group
 * fixed already or first loads the targets its author may choose, which scopesOf turns into the
 * kinds of target on offer.
 */
import { useCallback, useState } from 'react';
import type { ReadResult } from '@/account/session/callResults';
import { Alarm } from '@/admin/kit/Alarm';
import { BackToAdmin } from '@/admin/kit/BackToAdmin';
import { LoadedData } from '@/admin/kit/LoadedData';
import { usePanelAvailable } from '@/admin/kit/PanelRoute';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { getAccountService, getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import type { TargetOptions } from '../records/managed';
import type { Scope } from '../records/vocabulary';
import { AnnouncementEditor } from './AnnouncementEditor';
import type { GroupTarget } from './announcementForm';
import { takeHandOff } from './handOff';

const { editor: texts } = pl.announcements;

/** A list has handed the announcement over; a link alone doesn't bring it. */
export function ChangedAnnouncementScreen({ id }: { id: string }) {
  // Runs in the state initialiser, so the hand-off is taken when the screen mounts and later
  // renders keep that record. The current account's id goes into the lookup along with the
  // announcement's.
  const [record] = useState(() => takeHandOff(id, getAccountService().currentAccountId()));
  return (
    <PanelScreen>
      {record ? (
        <AnnouncementEditor record={record} />
      ) : (
        <>
          <Alarm text={texts.notFound} />
          <BackToAdmin />
        </>
      )}
    </PanelScreen>
  );
}

export function NewAnnouncementScreen({ group }: { group: GroupTarget | null }) {
  // The callback below depends on this boolean and not on the group, because the route builds a
  // new group object on each render and would change the callback every time.
  const isForGroup = group !== null;
  const hasPanel = usePanelAvailable();
  // A fixed group needs no options, so that case answers null at once without asking the service.
  const load = useFocusLoad(
    useCallback(
      async (): Promise<ReadResult<TargetOptions | null>> =>
        isForGroup ? { kind: 'ok', data: null } : getAnnouncementsService().options(),
      [isForGroup],
    ),
  );
  return (
    <PanelScreen refreshFailure={load.failure}>
      <LoadedData load={load}>
        {(options) => {
          const scopes = options ? scopesOf(options, hasPanel) : [];
          // Null options mean a fixed group, and the editor then gets no choice. Options that
          // leave no scope mean that the author has nowhere to publish, so a text replaces the
          // form.
          return options && scopes.length === 0 ? (
            <>
              <Heading>{texts.titleNew}</Heading>
              <Body>{texts.noTarget}</Body>
              <BackToAdmin />
            </>
          ) : (
            <AnnouncementEditor group={group} choice={options && { options, scopes }} />
          );
        }}
      </LoadedData>
    </PanelScreen>
  );
}

/**
 * A scope is offered only if something in it can be picked. Groups also need the panel, since
 * GroupPicker searches through the meeting panel's service. With two regions, no fellowships,
 * global false and groups_hint true but no panel, the result is ['region'].
 */
function scopesOf(options: TargetOptions, hasPanel: boolean): Scope[] {
  const { global, fellowships, regions, groups_hint } = options;
  return [
    ...(global ? (['global'] as const) : []),
    ...(fellowships.length > 0 ? (['fellowship'] as const) : []),
    ...(regions.length > 0 ? (['region'] as const) : []),
    ...(groups_hint && hasPanel ? (['group'] as const) : []),
  ];
}
