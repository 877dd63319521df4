import { createAnalytics } from '@/platform/analytics'
import { createMapClient } from '@/platform/map'
import { pickPlace } from '@/platform/place'
import config from './config'

export const uma = createAnalytics({
  appKey: config.analyticsKey,
  useOpenid: false,
  autoGetOpenid: false,
  debug: false,
})

export const mapApi = createMapClient(config.map)

/** Lets the user pick a place on the map, first near the given point. Nothing when he leaves without one. */
export const choosePlace = (near: Parameters<typeof pickPlace>[1]) => pickPlace(mapApi, near)
