/** How far away something is; "" where that is not known, for which the server writes "0m". */
export const knownDistance = (distance = '') => (distance === '0m' ? '' : distance)
