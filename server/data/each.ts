/** For what time brings about: one record that fails keeps nothing from the others. */
export function each<One>(list: One[], work: (one: One) => void) {
  for (const one of list) {
    try {
      work(one)
    } catch (error) {
      console.error('stand-in server: time passes without', one, error)
    }
  }
}
