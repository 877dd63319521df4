/** develop, trial or release inside a mini-program host; "" in a phone app. */
export const buildEnvironment = () => ''
