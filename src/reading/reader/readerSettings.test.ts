/*
 * Checks how stored reader settings are read back and how the service combines a choice with what
 * the store holds. The parser is called directly on stored strings, while the service runs on an
 * in-memory store whose reads and writes can be made to fail. Loading and storing go on after a
 * setter returns, so `whenIdle` has to be awaited before the rows are examined.
 */
import { expect, test } from 'vitest';
import { memoryStore } from '@/frame/testing/memoryStore';
import { READER_SETTINGS_KEY, ReaderSettingsService } from './ReaderSettingsService';
import { DEFAULT_READER_SETTINGS, parseReaderSettings } from './readerSettings';

test('settings from before there was reading aloud are kept', () => {
  expect(parseReaderSettings('{"size":115,"mode":"dark"}')).toEqual({
    size: 115,
    mode: 'dark',
    rate: 1,
  });
});

// One bad field rejects the whole record: 110 isn't among the known sizes, "115" is a string and
// fails the strict comparison, and a rate of 2 is unknown, so the valid dark mode is dropped with
// it.
test.each([
  null,
  '',
  'null',
  '[]',
  '{"size":110,"mode":"dark"}',
  '{"size":"115","mode":"dark"}',
  '{"size":115,"mode":"dark","rate":2}',
])('%s gives the normal settings', (stored) => {
  expect(parseReaderSettings(stored)).toEqual(DEFAULT_READER_SETTINGS);
});

test('a choice made before the stored settings arrive shows at once and loses none of them', async () => {
  const store = memoryStore({ [READER_SETTINGS_KEY]: '{"size":90,"mode":"dark","rate":1.5}' });
  const service = new ReaderSettingsService(store);
  service.setSize(130);
  // The mode is still the default, because the stored "dark" arrives only with the load.
  expect(service.getSnapshot().settings).toMatchObject({ size: 130, mode: 'system' });
  await service.whenIdle();
  expect(service.getSnapshot().settings).toEqual({ size: 130, mode: 'dark', rate: 1.5 });
  expect(store.rows[READER_SETTINGS_KEY]).toBe('{"size":130,"mode":"dark","rate":1.5}');
});

test('a store that fails costs only the storing', async () => {
  const store = memoryStore();
  store.failing.get = true;
  store.failing.set = true;
  const service = new ReaderSettingsService(store);
  service.setMode('light');
  await service.whenIdle();
  // Only writing recovers here; the mode chosen during the failure is then stored together with
  // the rate.
  store.failing.set = false;
  service.setRate(1.25);
  await service.whenIdle();
  expect(store.rows[READER_SETTINGS_KEY]).toBe('{"size":100,"mode":"light","rate":1.25}');
});
