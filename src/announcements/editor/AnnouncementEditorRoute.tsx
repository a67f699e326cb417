/*
 * Decides what an editor address opens: "new" gives an empty editor, a UUID the announcement with
 * that id, and anything else leads to the admin home, as does a module that is off. These checks
 * come before MemberOnly, so a wrong address redirects signed-out visitors too.
 */
import { Redirect } from 'expo-router';
import { MemberOnly } from '@/account/MemberOnly';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { isUuid } from '@/api/uuid';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { idParameter } from '@/frame/encoding/idParameter';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';
import { ChangedAnnouncementScreen, NewAnnouncementScreen } from './AnnouncementEditorScreen';

export function AnnouncementEditorRoute() {
  const isAvailable = useModuleAvailable('announcements');
  // A missing id becomes neither "new" nor a UUID, so it ends in the redirect.
  const { id = '', group, name = '' } = useRouteParameters();
  const groupId = idParameter(group);
  if (!isAvailable || (id !== 'new' && !isUuid(id))) {
    return <Redirect href={ADMIN_HOME} />;
  }
  return (
    <MemberOnly signedOutText={pl.meetingPanel.common.signedOut}>
      {id === 'new' ? (
        <NewAnnouncementScreen group={groupId === null ? null : { id: groupId, name }} />
      ) : (
        <ChangedAnnouncementScreen id={id.toLowerCase()} />
      )}
    </MemberOnly>
  );
}
