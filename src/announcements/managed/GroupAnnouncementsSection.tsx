/*
 * Shows a group's current announcements, with a button for adding one unless the section is
 * read-only. The outer component asks whether the module is available and the inner one loads, so
 * nothing is requested while the module is off. The loaded page serves both as the rows and as the
 * sign that tells ManagedList when its kept row changes are out of date.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { LoadedData } from '@/admin/kit/LoadedData';
import { Heading } from '@/admin/kit/PanelTexts';
import { RefreshScope } from '@/admin/kit/RefreshScope';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import { newForGroupHref } from '../addresses';
import type { GroupTarget } from '../editor/announcementForm';
import { ManagedList } from './ManagedList';

const texts = pl.announcements.admin;

interface GroupAnnouncementsSectionProps {
  group: GroupTarget;
  /**
   * Hides only the button for adding; what each row offers depends on its own record.
   */
  readOnly: boolean;
}

/** In a group's editor: what its members are being told now. */
export function GroupAnnouncementsSection(props: GroupAnnouncementsSectionProps) {
  return useModuleAvailable('announcements') ? <Announcements {...props} /> : null;
}

function Announcements({ group, readOnly }: GroupAnnouncementsSectionProps) {
  const router = useRouter();
  // The loader depends on the id alone, so a new group object with the same id doesn't make a new
  // loader.
  const load = useFocusLoad(
    useCallback(
      () => getAnnouncementsService().managed({ state: 'current', group: group.id }),
      [group.id],
    ),
  );
  return (
    <RefreshScope failure={load.failure}>
      <Heading level={2}>{texts.groupSection}</Heading>
      <LoadedData load={load}>
        {(page) => <ManagedList records={page.results} source={page} />}
      </LoadedData>
      {!readOnly && (
        <Button label={texts.addForGroup} onPress={() => router.push(newForGroupHref(group))} />
      )}
    </RefreshScope>
  );
}
