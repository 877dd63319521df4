/** Nothing when it never ends. */
export const isExpired = (expirationTime: string | undefined, now: number) =>
  Boolean(expirationTime) && momentOf(expirationTime!) < now

/** Of a time that the server wrote, "2026-12-22 09:00:00", here. */
export const momentOf = (text: string) => new Date(text.replace(' ', 'T')).getTime()

/** How long a listing stands: "2026.03.01-2027.02.28"; nothing for one that has not begun. */
export const periodOf = ({ effectiveTime, expirationTime }: { effectiveTime?: string; expirationTime?: string }) =>
  effectiveTime || expirationTime
    ? [effectiveTime, expirationTime].map((time = '') => time.slice(0, 10).replace(/-/g, '.')).join('-')
    : ''
