/** What the tab of venues needs besides the home page: in one file, so that it comes as a whole. */
export { default as NewPlaceCardItem } from '@/components/venue/new-place-card-item.vue'
export { default as NewVenueCardItem } from '@/components/venue/new-venue-card-item.vue'
export { default as VenueTabs } from './venue-tabs.vue'
