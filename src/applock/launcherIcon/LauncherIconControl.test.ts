/*
 * Tests LauncherIconControl with the real functions of launcherIcon.ts beneath it and only the
 * phone's module replaced. The first test holds promises open to make a read and a change overlap
 * in a fixed order; the second lets the change fail and looks at what is read afterwards.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pl } from '@/text/pl';
import { LauncherIconControl } from './LauncherIconControl';

/**
 * vi.mock is moved above the imports, so the object its factory uses has to be hoisted as well.
 */
const phone = vi.hoisted(() => ({
  isPresent: () => true,
  current: vi.fn<() => Promise<unknown>>(),
  change: vi.fn<() => Promise<unknown>>(),
}));
vi.mock('@/device/launcherIcon', () => ({ launcherIcon: phone }));

beforeEach(() => {
  phone.current.mockReset().mockResolvedValue('default');
  phone.change.mockReset();
});

test('a change overtakes every read, and a later read tells what was changed elsewhere', async () => {
  const control = new LauncherIconControl();
  let answerRead: (state: string) => void = () => undefined;
  phone.current.mockReturnValueOnce(
    new Promise((resolve) => {
      answerRead = resolve;
    }),
  );
  // This read takes number 1. The change below raises the counter to 2, so the late answer is
  // dropped.
  const reading = control.refresh();
  let answerChange: (state: string) => void = () => undefined;
  phone.change.mockReturnValueOnce(
    new Promise((resolve) => {
      answerChange = resolve;
    }),
  );
  const changing = control.change('discreet');
  // Halfway through, the launcher may show anything.
  phone.current.mockResolvedValue('both');
  // Refused before the phone is asked, because a change is running.
  expect(await control.refresh()).toBe(false);
  answerRead('both');
  expect(await reading).toBe(false);
  expect(control.getSnapshot()).toBeNull();
  answerChange('discreet');
  expect(await changing).toMatchObject({ kind: 'success' });
  expect(control.getSnapshot()).toBe('discreet');

  phone.current.mockResolvedValue('discreet');
  // The state is the one already shown, so nothing counts as changed elsewhere.
  expect(await control.refresh()).toBe(false);
  phone.current.mockResolvedValue('both');
  expect(await control.refresh()).toBe(true);
  expect(control.getSnapshot()).toBe('both');
});

test('the phone has the last word on a change that failed', async () => {
  // The target is 'discreet' in each row. An unknown answer becomes 'unavailable', which has no
  // message.
  const rows: [afterwards: unknown, state: string, says: unknown][] = [
    ['discreet', 'discreet', { kind: 'success' }],
    ['none', 'none', pl.launcherIcon.failed],
    ['something else', 'unavailable', null],
  ];
  for (const [afterwards, state, says] of rows) {
    phone.change.mockRejectedValue(new Error('launcher'));
    phone.current.mockResolvedValue(afterwards);
    const control = new LauncherIconControl();
    const said = await control.change('discreet');
    expect(control.getSnapshot()).toBe(state);
    // Wrapped in an object because toMatchObject takes no bare string or null.
    expect({ said }).toMatchObject({ said: says });
  }
});
