/*
 * Lists the workshops an admin manages, one tab at a time, with a way to edit each and to add
 * another. The tab is part of the read, so choosing another one makes a new reader for
 * `useFocusLoad`. The options arrive with the list, and their communities decide whether adding is
 * offered.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { Choice } from '@/admin/kit/Choice';
import { LoadedData } from '@/admin/kit/LoadedData';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Body, Card, CardTitle, Heading, Lines } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { Button } from '@/frame/kit/Button';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { dateLabel, placeLabel } from '../../labels';
import { editorHref, NEW_WORKSHOP_HREF } from '../addresses';
import { readWithOptions } from '../readWithOptions';
import type { ManagedWorkshop } from '../records/adminWorkshop';
import type { ManagedState } from '../workshopsAdminApi';

const texts = pl.workshopsAdmin;

const TABS: { value: ManagedState; label: string }[] = [
  { value: 'current', label: texts.tabCurrent },
  { value: 'drafts', label: texts.tabDrafts },
  { value: 'archived', label: texts.tabArchived },
];

export function ManagedWorkshopsScreen() {
  const router = useRouter();
  const [tab, setTab] = useState<ManagedState>('current');
  // Has to depend on `tab`: with an empty list of dependencies it would go on reading the first
  // tab.
  const read = useCallback(() => readWithOptions(getWorkshopsAdminService().managed(tab)), [tab]);
  const load = useFocusLoad(read);
  // Null means not loaded yet and is kept apart from zero. Null shows neither the note nor the
  // button, 0 shows the `noScope` note, and 1 or more shows the button.
  const communities =
    load.state.kind === 'ready' ? load.state.data.options.communities.length : null;

  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <Body>{texts.intro}</Body>
      {communities === 0 && <Body>{texts.noScope}</Body>}
      {communities !== null && communities > 0 && (
        <Button primary label={texts.add} onPress={() => router.push(NEW_WORKSHOP_HREF)} />
      )}
      <Choice label={texts.tabs} options={TABS} value={tab} onChange={setTab} />
      <LoadedData load={load} goneText={texts.noPermission}>
        {({ data: workshops }) => (
          <>
            {workshops.length === 0 && <Body>{texts.none}</Body>}
            {workshops.map((workshop) => (
              <Row key={workshop.id} workshop={workshop} />
            ))}
          </>
        )}
      </LoadedData>
    </PanelScreen>
  );
}

function Row({ workshop }: { workshop: ManagedWorkshop }) {
  const router = useRouter();
  // Empty parts are dropped before joining, so a missing place leaves the date alone without a
  // dangling dash.
  const when = [dateLabel(workshop), placeLabel(workshop)].filter(Boolean).join(' - ');
  // A workshop without tags gives an empty text here, which is filtered out so that the card has
  // no blank line.
  const lines = [when, workshop.community.name, tagsOf(workshop)].filter(Boolean);
  return (
    <Card>
      <CardTitle>{workshop.title}</CardTitle>
      <Lines lines={lines} />
      <Button
        label={texts.edit}
        accessibilityLabel={texts.rowA11y(workshop.title)}
        onPress={() => router.push(editorHref(workshop.id))}
      />
    </Card>
  );
}

/**
 * Conditions that don't hold leave `false`, which the filter removes. A cancelled draft without a
 * poster gives the draft and cancelled texts with a comma between them; a published one with
 * nothing special gives an empty string.
 */
const tagsOf = ({ published, cancelled, historical, has_poster }: ManagedWorkshop) =>
  [
    !published && texts.draft,
    cancelled && texts.cancelled,
    historical && texts.historical,
    has_poster && texts.posterTag,
  ]
    .filter(Boolean)
    .join(', ');
