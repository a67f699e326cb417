/*
 * Decides whether a report about a meeting can be made now, and opens the form if so. A required
 * update comes first, then a directory that is not ready, and only then is the slot from the route
 * looked up. The form gets both its ids from the slot found, so the group always matches the slot.
 */
import { Text } from '@/device/text';
import { useVersionStatus } from '@/frame/config/ConfigProvider';
import { UpdateRequiredScreen } from '@/frame/config/UpdateRequiredScreen';
import { idParameter } from '@/frame/encoding/idParameter';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { MissingSetScreen } from '@/frame/storage/publicSet/MissingSetMessage';
import { getMeetingReportApi } from '@/services';
import { pl } from '@/text/pl';
import { useMeetingsView } from '../view/useMeetingsView';
import { ReportForm } from './ReportForm';

export function ReportScreen({ api = getMeetingReportApi() }) {
  const styles = useThemedStyles(makeFormStyles);
  const parameters = useRouteParameters();
  const { updateRequired } = useVersionStatus();
  const view = useMeetingsView();
  // The hooks above must run on every render, so no early return may move before them.
  if (updateRequired) return <UpdateRequiredScreen />;
  if (view.kind !== 'ready') return <MissingSetScreen view={view} texts={pl.meetings} />;

  // A missing or unusable id becomes `NaN`. JSON has no such number, so no slot from the server
  // can match it, and the text for a meeting not found is shown.
  const slot = view.index.slots.get(idParameter(parameters.slotId) ?? Number.NaN);
  if (slot) return <ReportForm api={api} slotId={slot.id} groupId={slot.group_id} />;
  return (
    <FormScreen>
      <Text style={styles.text}>{pl.meetings.report.notFound}</Text>
    </FormScreen>
  );
}
