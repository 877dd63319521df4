import { registerPlugin } from '@capacitor/core'

interface Settings {
  appKey: string
  useOpenid: boolean
  autoGetOpenid: boolean
  debug: boolean
}

interface AnalyticsEvent {
  name: string
  fields: Record<string, string>
}

interface AnalyticsPlugin {
  start: (settings: Settings) => Promise<void>
  trackEvent: (event: AnalyticsEvent) => Promise<void>
}

const analytics = registerPlugin<AnalyticsPlugin>('Analytics', {
  web: {
    start: async () => {},
    // In a browser there is nobody to report to. Fields may hold names and phone numbers, which no console should show.
    trackEvent: async ({ name, fields }) => console.debug('[analytics]', name, Object.keys(fields)),
  } satisfies AnalyticsPlugin,
})

export function createAnalytics(settings: Settings) {
  void analytics.start(settings)
  return {
    trackEvent: (name: string, fields: Record<string, string> = {}) => void analytics.trackEvent({ name, fields }),
  }
}
