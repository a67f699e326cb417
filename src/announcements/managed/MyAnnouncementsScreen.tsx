import { LoadedData } from '@/admin/kit/LoadedData';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import { ManagedList } from './ManagedList';

const texts = pl.announcements.admin;

/** Also for authors who have no role any more: what they published stays theirs to delete. */
export function MyAnnouncementsScreen() {
  const load = useFocusLoad(getAnnouncementsService().mine);
  return (
    <PanelScreen>
      <Heading>{texts.mineTitle}</Heading>
      <Body>{texts.mineIntro}</Body>
      {/* A refresh that fails leaves the list as it is. */}
      <LoadedData load={{ ...load, failure: null }}>
        {(own) => <ManagedList records={own} source={own} />}
      </LoadedData>
    </PanelScreen>
  );
}
