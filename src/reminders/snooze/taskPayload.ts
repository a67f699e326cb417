import * as v from 'valibot';
import { parserOf, readJson } from '@/api/parser';
import type { NotificationResponse } from '@/device/notifications.contract';

const textOrNull = () => v.fallback(v.nullable(v.string()), null);
const recordOrNull = () => v.fallback(v.nullable(v.record(v.string(), v.unknown())), null);

const parseRecord = parserOf(recordOrNull);

const parseResponse = parserOf(() =>
  v.object({
    actionIdentifier: v.string(),
    notification: v.object({
      date: v.number(),
      request: v.object({
        identifier: v.string(),
        trigger: v.fallback(v.nullable(v.object({ channelId: textOrNull() })), null),
        content: v.object({
          title: textOrNull(),
          body: textOrNull(),
          categoryIdentifier: textOrNull(),
          data: recordOrNull(),
          dataString: textOrNull(),
        }),
      }),
    }),
  }),
);

/**
 * The response to a notification as the phone hands it to a task, where the data is still a text.
 * Null for everything else that the task is run for.
 */
export function responseInTask(payload: unknown): NotificationResponse | null {
  const response = parseResponse(payload);
  if (!response) return null;
  const { date, request } = response.notification;
  const { dataString, ...content } = request.content;
  const data = content.data ?? readJson(dataString, parseRecord);
  if (!data) return null;
  return {
    actionIdentifier: response.actionIdentifier,
    notification: { date, request: { ...request, content: { ...content, data } } },
  };
}
