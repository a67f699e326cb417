import { defineConfig } from '@playwright/test';
import { installedChromium } from './scripts/browser.mjs';

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: '75%',
  timeout: 120_000,
  expect: { timeout: 15_000 },
  // Other programs' work on a machine must not fail a build. What passes only then is listed as
  // flaky, and its trace stays in `test-results`.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'pl-PL',
    timezoneId: 'Europe/Warsaw',
    trace: 'on-first-retry',
    launchOptions: { executablePath: installedChromium() },
  },
});
