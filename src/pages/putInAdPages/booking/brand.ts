/** In place of a city: the whole country. */
export const ALL_CITIES = '全国'
