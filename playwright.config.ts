import { defineConfig, devices } from '@playwright/test'

import { findBrowser } from './e2e/browser'

/** The journeys and their servers live in the phones' zone, or "today" would differ around midnight. */
const timeZone = 'Europe/Zurich'
process.env.TZ = timeZone

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  fullyParallel: true,
  workers: '75%',
  // A journey that passes only at its second try is listed as flaky.
  retries: process.env.CI ? 1 : 0,
  timeout: 120_000,
  reporter: process.env.CI ? [['list']] : [['list'], ['html', { open: 'never' }]],
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    actionTimeout: 45_000,
    locale: 'en-GB',
    timezoneId: timeZone,
    screenshot: 'only-on-failure',
    // Tracing every journey takes much of the machine's time.
    trace: process.env.CI ? 'on-first-retry' : 'retain-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
})
