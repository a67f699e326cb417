import { beforeEach, expect, test, vi } from 'vitest';
import { LauncherIconControl } from './LauncherIconControl';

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

test('a change overtakes a read, and only what changed elsewhere clears its message', async () => {
  const control = new LauncherIconControl();
  let answerRead: (state: string) => void = () => undefined;
  phone.current.mockReturnValueOnce(
    new Promise((resolve) => {
      answerRead = resolve;
    }),
  );
  const reading = control.refresh();
  phone.change.mockResolvedValue('discreet');
  const changing = control.change('discreet');
  await Promise.all([control.change('default'), control.refresh()]);
  await changing;
  answerRead('default');
  await reading;
  expect(phone.change).toHaveBeenCalledTimes(1);
  expect(control.getSnapshot()).toMatchObject({
    state: 'discreet',
    busy: false,
    message: { kind: 'success' },
  });

  phone.current.mockResolvedValue('discreet');
  await control.refresh();
  expect(control.getSnapshot().message).not.toBeNull();
  phone.current.mockResolvedValue('both');
  await control.refresh();
  expect(control.getSnapshot()).toMatchObject({ state: 'both', message: null });
});

test('the phone has the last word on a change that failed', async () => {
  const rows: [afterwards: unknown, state: string, kind: string | undefined][] = [
    ['discreet', 'discreet', 'success'],
    ['none', 'none', 'error'],
    ['something else', 'unavailable', undefined],
  ];
  for (const [afterwards, state, kind] of rows) {
    phone.change.mockRejectedValue(new Error('launcher'));
    phone.current.mockResolvedValue(afterwards);
    const control = new LauncherIconControl();
    await control.change('discreet');
    expect(control.getSnapshot().state).toBe(state);
    expect(control.getSnapshot().message?.kind).toBe(kind);
  }
});
