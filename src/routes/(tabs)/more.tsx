/*
 * Fills the `more` tab by mounting `MoreScreen` without any props.
 */
import { MoreScreen } from '@/shell/more/MoreScreen';

export default function Route() {
  return <MoreScreen />;
}
