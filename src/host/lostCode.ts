import { TOO_SLOW, inTime } from './inTime'
import { toast } from './layers'
import { topEntry } from './pages'
import { noteUser } from './popups'
import { ask } from './questions'

const RESTART = '此功能需要重新加载应用后才能使用，未提交的内容将丢失'
/** How long the server may take to say that it is there, in milliseconds. */
const ANSWER_LIMIT = 5000

/** When the user last heard of a loss, by what the browser says of it: most name the file. */
const told = new Map<string, number>()

/**
 * For code that a tap waits for: who has tapped hears when it does not come, and is offered a new start when he has tried
 * again. What is imported without this is missing in silence.
 */
export async function forTap<Code>(code: Promise<Code>) {
  const begun = performance.now()
  const isHere = noteUser()
  try {
    return await inTime(code)
  } catch (error) {
    // The caller's own words, as "文件无法打开", would blame the file: these come last.
    if (isHere()) setTimeout(tellOf, 0, error, begun)
    throw error
  }
}

async function tellOf(loss: Error, begun: number) {
  const isSecondTry = told.get(loss.message)! < begun
  told.set(loss.message, performance.now())
  if (!isSecondTry || !(await offerRestart(loss))) void toast('加载失败，请检查网络后重试')
}

/**
 * Where the server answers, but has not the code, there is a new build of the app; and some browsers never ask again for
 * a script that they failed to get. Only a new start helps; not so where the code is just late. Answers whether the user
 * has been asked.
 */
export async function offerRestart(loss: unknown, owner = topEntry()) {
  if (loss === TOO_SLOW) return false
  const signal = AbortSignal.timeout(ANSWER_LIMIT)
  const isThere = await fetch(location.pathname, { method: 'HEAD', cache: 'no-store', signal }).then(
    ({ ok }) => ok,
    () => false,
  )
  if (isThere && (await ask(RESTART, { yes: '重新加载', owner }))) location.reload()
  return isThere
}
