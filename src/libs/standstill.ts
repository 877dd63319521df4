/** In frames. */
const REST = 10

/** Resolves once a value has kept still for a moment: how far an element has scrolled, or how tall it is. */
export async function standstill(read: () => number) {
  let last = read()
  for (let still = 0; still < REST;) {
    await new Promise(requestAnimationFrame)
    const value = read()
    still = value === last ? still + 1 : 0
    last = value
  }
}
