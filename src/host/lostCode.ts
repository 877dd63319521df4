import { toast } from './layers'
import { ask } from './questions'

const RESTART = '此功能需要重新加载应用后才能使用，未提交的内容将丢失'

/** Failures that whoever asked for the code tells himself, or that nobody needs to hear of. */
const known = new WeakSet<object>()
/** What has failed before, by what the browser says of it: most name the file. */
const lost = new Set<string>()

/** For code that nobody waits for, or whose place says that it is missing. */
export const quietly = <Code>(code: Promise<Code>) =>
  code.catch((error: object) => {
    known.add(error)
    throw error
  })

/** In one place for all: the user has tapped, and nothing would happen. */
export function watchLostCode() {
  addEventListener('vite:preloadError', ({ payload }) => {
    // Who asked for the code hears of it only after this.
    setTimeout(async () => {
      if (known.has(payload)) return
      const isSecond = lost.has(payload.message)
      lost.add(payload.message)
      if (!isSecond || !(await offerRestart())) void toast('加载失败，请检查网络后重试')
    })
  })
}

/**
 * Where the server answers, but has not the code, there is a new build of the app; and some browsers never ask again for
 * a script that they failed to get. Only a new start helps. Answers whether the user has been asked.
 */
export async function offerRestart() {
  const isThere = await fetch(location.pathname, { method: 'HEAD', cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  )
  if (isThere && (await ask(RESTART, { yes: '重新加载' }))) location.reload()
  return isThere
}
