import { FeedbackScreen } from '@/frame/feedback/FeedbackScreen';

export default function Route() {
  return <FeedbackScreen />;
}
