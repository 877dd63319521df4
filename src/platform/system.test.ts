/*
 * Checks model and system name as read from the user agent. The two Macintosh rows share one
 * string, and only the touch points, 5 or 0, make the first an iPad.
 */
import { expect, test, vi } from 'vitest'
import { deviceModel, getSystemInfo } from './system'

test.each([
  ['Linux; Android 12; Pixel 7; wv', 5, 'Pixel 7', 'android'],
  ['iPhone; CPU iPhone OS 15_4 like Mac OS X', 5, 'iPhone', 'ios'],
  ['Macintosh; Intel Mac OS X 10_15_7', 5, 'iPad', 'ios'],
  ['Macintosh; Intel Mac OS X 10_15_7', 0, 'Macintosh', ''],
])('knows "%s" with %i fingers as %s', (device, maxTouchPoints, model, osName) => {
  vi.stubGlobal('navigator', { userAgent: `Mozilla/5.0 (${device}) AppleWebKit/605.1.15`, maxTouchPoints })
  expect([deviceModel(), getSystemInfo().osName]).toEqual([model, osName])
  vi.unstubAllGlobals()
})
