export const log = {
  info(message: string, details?: unknown) {
    console.info(message, details ?? '')
  },

  /** The error goes out as text, so that it reads the same in every console. */
  warn(message: string, error?: unknown) {
    console.warn(message + (error === undefined ? '' : textOf(error)))
  },
}

function textOf(error: unknown) {
  return error instanceof Error ? JSON.stringify({ name: error.name, message: error.message }) : JSON.stringify(error)
}
