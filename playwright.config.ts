import { createServer } from 'node:net'
import { defineConfig } from '@playwright/test'
import { findBrowser } from './tools/browser.js'

/** A free port for the built app of this checkout; the workers, which read this file too, inherit it. */
process.env.E2E_PORT ??= await findFreePort()
const port = Number(process.env.E2E_PORT)
process.env.CHROMIUM ||= findBrowser()

/**
 * With its usual window Chromium loads a suggestion list for the address bar before each test, which costs as much as
 * most tests. The others are what Playwright turns off and this setting would turn on again.
 */
const UNUSED_FEATURES = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'AimEnabled',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
]

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // A busy machine may lose a race once; a fault shows again. The list ends with those that needed a repeat.
  retries: 2,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    baseURL: `http://localhost:${port}`,
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      args: [`--disable-features=${UNUSED_FEATURES.join()}`],
    },
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    // Who asks for it gets the app without its animations; here they would take a quarter of the time.
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
  },
  webServer: {
    command: `npx --no-install vite preview --port ${port} --strictPort --bypass-lock`,
    port,
    // Whatever answers there would be the build of another checkout.
    reuseExistingServer: false,
  },
})

function findFreePort() {
  return new Promise<string>((resolve) => {
    const server = createServer().listen(0, () => {
      const { port } = server.address() as { port: number }
      server.close(() => resolve(String(port)))
    })
  })
}
