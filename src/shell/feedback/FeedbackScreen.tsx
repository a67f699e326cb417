/*
 * Decides what a visitor to the feedback screen gets: the update screen if an update is required,
 * else the form while the module is available, else a notice that feedback is off. The api is a
 * prop with a default, so another one can be passed in.
 */
import { useModuleAvailable, useVersionStatus } from '@/frame/config/ConfigProvider';
import { UpdateRequiredScreen } from '@/frame/config/UpdateRequiredScreen';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { getFeedbackApi } from '@/services';
import { pl } from '@/text/pl';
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
