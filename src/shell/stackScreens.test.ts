/*
 * Compares the route files on disk with the names that have been accounted for, in stackScreens or
 * in the list here.
 */
import { readdirSync } from 'node:fs';
import { join, sep } from 'node:path';
import { expect, test } from 'vitest';
import { stackScreens } from './stackScreens';

/** Open to anybody at any time, or to nobody. */
const OTHERS = ['_sitemap', 'about', 'account/notices', 'call-diagnostics', 'components-catalog'];

test('every address has its condition: one that is forgotten opens to anybody', () => {
  const files = readdirSync(join(import.meta.dirname, '../routes'), { recursive: true });
  // Tabs, layouts and files starting with "+" are left out; "reminders/[id].tsx" becomes
  // "reminders/[id]".
  const screens = files
    .map((file) => String(file).replaceAll(sep, '/'))
    .filter((file) => /^(?!\(tabs\)|\+).*(?<!_layout)\.tsx$/.test(file))
    .map((file) => file.replace(/\.tsx$/, ''));
  const known = [...stackScreens.map(({ name }) => name), ...OTHERS];
  // Whole lists are compared, so a stale or doubled name fails as well as a forgotten one.
  expect(screens.toSorted()).toEqual(known.toSorted());
});
