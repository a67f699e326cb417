import { notifications } from '@/device/notifications';
import { decidePushPresentation, followPushMessages, isPushRequest } from '@/push/pushPresentation';
import { defineBackgroundTask } from '@/reminders/snooze/backgroundTask';

// The phone may start the app for a notification alone, and asks at once what to do with it.
defineBackgroundTask();
notifications.setForegroundDecision(
  async (request) => !isPushRequest(request) || decidePushPresentation(request),
);
followPushMessages(notifications);
