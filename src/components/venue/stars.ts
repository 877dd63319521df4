/** Any fraction of a star counts as half of one. */
export const starsOf = (score = 0) => Math.floor(score) + (score % 1 ? 0.5 : 0)
