/*
 * Lists the workshops in sections, ongoing before upcoming, with the archive behind a button. The
 * outer screen deals with a required update and a set that isn't ready; the inner list gets the
 * workshops and the time, and sorts them with sectionize.
 */
import { useMemo, useState } from 'react';
import { useVersionStatus } from '@/frame/config/ConfigProvider';
import { UpdateRequiredScreen } from '@/frame/config/UpdateRequiredScreen';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { FormScreen } from '@/frame/kit/FormScreen';
import { Section } from '@/frame/kit/Section';
import { MissingSetScreen } from '@/frame/storage/publicSet/MissingSetMessage';
import { pl } from '@/text/pl';
import type { Workshop } from '../publicSet/workshop';
import { useWorkshopsView } from '../useWorkshopsView';
import { sectionize } from '../workshopTime';
import { WorkshopRow } from './WorkshopRow';

const texts = pl.workshops;

export function WorkshopsScreen() {
  const view = useWorkshopsView();
  if (useVersionStatus().updateRequired) return <UpdateRequiredScreen />;
  if (view.kind !== 'ready') return <MissingSetScreen view={view} texts={pl.workshops} />;
  // The list is a component of its own because its hooks couldn't follow the returns above. It
  // unmounts when the view stops being ready, so the archive is closed again afterwards.
  return <WorkshopsList {...view} />;
}

interface WorkshopsListProps {
  workshops: readonly Workshop[];
  nowMs: number;
}

function WorkshopsList({ workshops, nowMs }: WorkshopsListProps) {
  const [isArchiveOpen, setArchiveOpen] = useState(false);
  // Sorted again only when the time or the array itself changes; a new array with the same
  // workshops counts as a change.
  const { ongoing, upcoming, archived } = useMemo(
    () => sectionize(workshops, nowMs),
    [workshops, nowMs],
  );
  // The archive doesn't count as content: with nothing ongoing or upcoming and 5 archived, the
  // empty message and the button for those 5 appear together.
  return (
    <FormScreen>
      {ongoing.length + upcoming.length === 0 && (
        <EmptyState variant="tavelin" text={texts.empty} />
      )}
      <Rows title={texts.sections.ongoing} workshops={ongoing} />
      <Rows title={texts.sections.upcoming} workshops={upcoming} />
      {archived.length > 0 && (
        <Button
          label={isArchiveOpen ? texts.archiveHide : texts.archiveShow(archived.length)}
          onPress={() => setArchiveOpen((isOpen) => !isOpen)}
        />
      )}
      {isArchiveOpen && <Rows title={texts.sections.archive} workshops={archived} />}
    </FormScreen>
  );
}

/**
 * Without workshops the heading goes too.
 */
function Rows({ title, workshops }: { title: string; workshops: readonly Workshop[] }) {
  if (workshops.length === 0) return null;
  return (
    <Section title={title}>
      {workshops.map((workshop) => (
        <WorkshopRow key={workshop.id} workshop={workshop} />
      ))}
    </Section>
  );
}
