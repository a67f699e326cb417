import { useMemo, useState } from 'react';
import { Text } from '@/device/text';
import { useVersionStatus } from '@/frame/config/ConfigProvider';
import { UpdateRequiredScreen } from '@/frame/config/UpdateRequiredScreen';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Illustration } from '@/frame/kit/Illustration';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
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
  return <WorkshopsList {...view} />;
}

interface WorkshopsListProps {
  workshops: readonly Workshop[];
  nowMs: number;
}

function WorkshopsList({ workshops, nowMs }: WorkshopsListProps) {
  const styles = useThemedStyles(makeFormStyles);
  const [isArchiveOpen, setArchiveOpen] = useState(false);
  const { ongoing, upcoming, archived } = useMemo(
    () => sectionize(workshops, nowMs),
    [workshops, nowMs],
  );
  return (
    <FormScreen>
      {ongoing.length + upcoming.length === 0 && (
        <>
          <Illustration variant="tavelin" />
          <Text style={styles.text}>{texts.empty}</Text>
        </>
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
