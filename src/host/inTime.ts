/** How long code may take that the user waits for. */
const CODE_LIMIT = 20_000

/** What `inTime` rejects with where nothing has failed yet. */
export const TOO_SLOW = new Error('Too slow')

/** Rejects when code that is on its way does not come. */
export const inTime = <Result>(code: Promise<Result>) =>
  Promise.race([code, new Promise<never>((_, reject) => setTimeout(reject, CODE_LIMIT, TOO_SLOW))])
