import type { FieldErrors } from '@/api/reply';
import { pl } from '@/text/pl';

const { invalidLine, invalidSlot } = pl.meetingPanel.review;

/** Why a proposal can't be listed, a line for each message, with the slot that it is about. */
export const errorLines = (errors: FieldErrors): string[] =>
  Object.entries(errors).flatMap(([field, messages]) => {
    const [, slot] = /^slots\.(\d+)\./.exec(field) ?? [];
    const place = slot ? invalidSlot(Number(slot) + 1) : '';
    return messages.map((message) => invalidLine(place, message));
  });
