/*
 * Checks the order in which alerts open and what their late or missing answers do, with a fake
 * phone that only records what it was asked to open.
 */
import { expect, test } from 'vitest';
import { alertsInTurn } from './alertsInTurn';

test('each alert waits until the one before it is answered, or will never be', () => {
  const opened: { title: string; answer?: () => void; dismiss?: () => void }[] = [];
  const { show, forgetCurrent } = alertsInTurn(({ title, buttons, options }) => {
    opened.push({ title, answer: buttons[0]?.onPress, dismiss: options?.onDismiss });
    return undefined;
  });
  const titles = () => opened.map(({ title }) => title);
  // The answer queues '3' behind '2', which was already waiting, so '2' opens next.
  show('1', 'why', [{ text: 'Tak', onPress: () => show('3') }]);
  show('2');
  expect(titles()).toEqual(['1']);
  opened[0]?.answer?.();
  expect(titles()).toEqual(['1', '2']);
  opened[1]?.dismiss?.();
  expect(titles()).toEqual(['1', '2', '3']);

  forgetCurrent();
  show('4');
  expect(titles()).toEqual(['1', '2', '3', '4']);
  // The one forgotten was there after all; its answer doesn't end the wait for another.
  opened[2]?.answer?.();
  // '4' is still unanswered, so '5' waits, although the late answer to '3' has just run.
  show('5');
  expect(titles()).toEqual(['1', '2', '3', '4']);
});

test('closed from the app, a question counts as unanswered, and its buttons as dead', () => {
  const log: string[] = [];
  let press = () => {};
  const { show, closeAll } = alertsInTurn(({ title, buttons }) => {
    press = buttons[0]?.onPress ?? press;
    return () => log.push(`${title} gone`);
  });
  const ask = (title: string) =>
    show(title, undefined, [{ text: 'Tak', onPress: () => log.push(`${title} yes`) }], {
      onDismiss: () => log.push(`${title} unanswered`),
    });
  ask('1');
  ask('2');
  // The waiting '2' is dismissed first; then '1' is taken off the screen and dismissed.
  closeAll();
  // '1' has been closed, so its button logs nothing.
  press();
  expect(log).toEqual(['2 unanswered', '1 gone', '1 unanswered']);
  ask('3');
  press();
  expect(log.at(-1)).toBe('3 yes');
});
