/*
 * Runs the release check on the project's own settings.json, which has to hold placeholders for
 * the first test to pass, and on variations of one complete example.
 */
import { expect, test } from 'vitest';
import settings from '../settings.json';
import { checkReleaseSettings } from './releaseSettings';

const real = { apiUrl: 'https://api.tavelin.test', phones: ['+48 600 100 200'] };

test('a release names every placeholder that is left', () => {
  // The pattern also fixes the order of the paths.
  expect(() => checkReleaseSettings(settings)).toThrow(
    /apiUrl.*androidPackage.*fellowship\.phones\.1/,
  );
  expect(() => checkReleaseSettings(real)).not.toThrow();
});

test('a release talks to its server over https only, or to none', () => {
  expect(() => checkReleaseSettings({ ...real, apiUrl: 'http://10.0.2.2:8090' })).toThrow(/https/);
  expect(() => checkReleaseSettings({ ...real, apiUrl: '' })).not.toThrow();
});
