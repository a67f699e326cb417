import { notifications } from '@/device/notifications';
import { defineBackgroundTask } from '@/reminders/snooze/backgroundTask';

// The phone may start the app for a notification alone, and asks at once what to do with it.
defineBackgroundTask();
notifications.setForegroundDecision(async () => true);
