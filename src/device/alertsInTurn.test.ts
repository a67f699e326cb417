import { expect, test } from 'vitest';
import { alertsInTurn } from './alertsInTurn';

test('each alert waits until the one before it is answered, or will never be', () => {
  const opened: { title: string; answer?: () => void; dismiss?: () => void }[] = [];
  const { show, forgetCurrent } = alertsInTurn(({ title, buttons, options }) =>
    opened.push({ title, answer: buttons[0]?.onPress, dismiss: options?.onDismiss }),
  );
  const titles = () => opened.map(({ title }) => title);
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
  show('5');
  expect(titles()).toEqual(['1', '2', '3', '4']);
});
