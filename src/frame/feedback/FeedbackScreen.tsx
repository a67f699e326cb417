/*
 * Picks what the feedback page shows: a required update comes before all else, then the form if
 * the module is available, otherwise a message that feedback is disabled. Both hooks run before
 * the first return, because React needs the same hooks at each render.
 */
import { getFeedbackApi } from '@/services';
import { pl } from '@/text/pl';
import { useModuleAvailable, useVersionStatus } from '../config/ConfigProvider';
import { LiveMessage } from '../kit/LiveMessage';
import { ScreenMessage } from '../kit/ScreenMessage';
import { UpdateRequiredScreen } from '../shell/UpdateRequiredScreen';
import { FeedbackForm } from './FeedbackForm';
import type { FeedbackApi } from './feedbackApi';

export function FeedbackScreen({ api = getFeedbackApi() }: { api?: FeedbackApi }) {
  const { updateRequired } = useVersionStatus();
  const available = useModuleAvailable('feedback');
  if (updateRequired) return <UpdateRequiredScreen />;
  if (available) return <FeedbackForm api={api} />;
  return (
    <ScreenMessage>
      <LiveMessage kind="info" text={pl.feedback.disabled} />
    </ScreenMessage>
  );
}
