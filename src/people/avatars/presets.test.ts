/*
 * Checks that ids built by presetId are read back by parsePresetId as the same shape and colour,
 * and that incomplete, unknown or overlong ids give null. One description is compared with its
 * full Polish text.
 */
import { expect, test } from 'vitest';
import { avatarPresetColors } from '@/frame/kit/theme';
import { describePreset, PRESET_SHAPES, parsePresetId, presetId } from './presets';

test('every combination is found again, and nothing else', () => {
  for (const shape of PRESET_SHAPES) {
    for (const color of avatarPresetColors) {
      const id = presetId(shape, color.id);
      expect(parsePresetId(id)).toEqual({ id, shape, color });
    }
  }
  for (const id of ['sun', '-c01', 'sun-', 'sun-c13', 'star-c01', 'sun-sun-c01', 'sun-c01-']) {
    expect(parsePresetId(id)).toBeNull();
  }
  const leaf = parsePresetId('leaf-c05');
  expect(leaf && describePreset(leaf)).toBe('liść, kolor zielony');
});
