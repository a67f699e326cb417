/*
 * Shows the card of the workshop whose id is in the route. It looks the id up in the set held on
 * the phone, after ruling out a required update and a set that isn't ready.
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
import { pl } from '@/text/pl';
import { useWorkshopsView } from '../useWorkshopsView';
import { CardBody } from './CardBody';

export function WorkshopCardScreen() {
  const styles = useThemedStyles(makeFormStyles);
  const id = idParameter(useRouteParameters().id);
  const view = useWorkshopsView();
  // The hooks all run before the first return, since React needs the same ones in the same order
  // on each render.
  if (useVersionStatus().updateRequired) return <UpdateRequiredScreen />;
  if (view.kind !== 'ready') return <MissingSetScreen view={view} texts={pl.workshops} />;
  // Undefined when the set holds no such id, which leads to the notFound text.
  const workshop = view.workshops.find((other) => other.id === id);
  return (
    <FormScreen>
      {workshop ? (
        <CardBody workshop={workshop} nowMs={view.nowMs} />
      ) : (
        <Text style={styles.text}>{pl.workshops.card.notFound}</Text>
      )}
    </FormScreen>
  );
}
