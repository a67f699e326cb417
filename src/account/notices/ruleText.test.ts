/*
 * Checks the precedence between kind, source and reason by the end of the text. A freeze for money
 * rests on 5.2 when automatic and on 5.4 when moderated.
 */
import { expect, test } from 'vitest';
import type { AccountNotice } from '../api/noticesApi';
import { ruleText } from './ruleText';

test.each([
  ['offer', 'automatic', 'money', 'pkt 5.5'],
  ['freeze', 'automatic', 'money', 'pkt 5.2'],
  ['freeze', 'moderation', 'money', 'pkt 5.4'],
  ['freeze', 'moderation', 'other', '(pkt 5)'],
  ['freeze', 'moderation', null, '(pkt 5)'],
] as const)('%s by %s for %s rests on %s', (kind, source, reason, point) => {
  // The cast is enough because ruleText reads these three fields alone.
  const notice = { kind, source, reason } as AccountNotice;
  expect(ruleText(notice).endsWith(point)).toBe(true);
});
