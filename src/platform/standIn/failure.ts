/** A failure with the result code of a provider, as the native side reports it. */
export const failure = (message: string, code: number) => Object.assign(new Error(message), { code })
