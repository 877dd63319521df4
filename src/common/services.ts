import { createAnalytics } from '@/platform/analytics'
import { createMapClient } from '@/platform/map'
import config from './config'

export const uma = createAnalytics({
  appKey: config.analyticsKey,
  useOpenid: false,
  autoGetOpenid: false,
  debug: false,
})

export const mapApi = createMapClient(config.map)
