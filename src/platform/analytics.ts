export interface Analytics {
  trackEvent: (name: string, fields?: Record<string, string>) => void
}

/** The analytics client. In a browser there is nobody to report to: the events go to the console for those who look. */
export function createAnalytics(_options: {
  appKey: string
  useOpenid: boolean
  autoGetOpenid: boolean
  debug: boolean
}): Analytics {
  return {
    trackEvent: (name, fields) => console.debug('[analytics]', name, fields ?? {}),
  }
}
