/*
 * Loads one workshop together with the options its form needs, then shows a read-only summary if
 * the record is historical and the editor if not. A record handed back through `onRecord` is put
 * into the loaded data beside the options of the same load, so the screen moves on without reading
 * again.
 */
import { useCallback } from 'react';
import { Alarm } from '@/admin/kit/Alarm';
import { LoadedData } from '@/admin/kit/LoadedData';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { placeLabel } from '../../labels';
import { readWithOptions } from '../readWithOptions';
import type { AdminWorkshop } from '../records/adminWorkshop';
import { dayRange } from './dayRange';
import { WorkshopEditor } from './WorkshopEditor';

const { editor: texts, noPermission } = pl.workshopsAdmin;

export function WorkshopEditorScreen({ workshopId }: { workshopId: number }) {
  // Keeps its identity until `workshopId` changes, so that `useFocusLoad` isn't handed a new
  // reader on each render.
  const read = useCallback(
    () => readWithOptions(getWorkshopsAdminService().editor(workshopId)),
    [workshopId],
  );
  const load = useFocusLoad(read);
  return (
    <PanelScreen refreshFailure={load.failure}>
      <LoadedData load={load} goneText={noPermission}>
        {({ options, data: record }) =>
          record.historical ? (
            <HistoricalWorkshop record={record} />
          ) : (
            <WorkshopEditor
              options={options}
              record={record}
              onRecord={(data) => load.set({ options, data })}
            />
          )
        }
      </LoadedData>
    </PanelScreen>
  );
}

/**
 * Offers nothing to change. An empty description is left out altogether instead of leaving a blank
 * paragraph.
 */
function HistoricalWorkshop({ record }: { record: AdminWorkshop }) {
  const { title, description } = record;
  return (
    <>
      <Heading>{title}</Heading>
      <Alarm polite text={texts.historicalInfo} />
      <Body>{dayRange(record)}</Body>
      <Body>{placeLabel(record)}</Body>
      {description !== '' && <Body>{description}</Body>}
    </>
  );
}
