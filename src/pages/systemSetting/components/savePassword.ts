import type { UserInfo } from '@/api/user'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { useAccountChange } from './accountChange'

const PASSWORD = /^(?=.*\d)(?=.*[a-z])[\da-z]{6,20}$/i

/** 6 to 20 digits and Latin letters, some of each. */
export const isGoodPassword = (password: string) => PASSWORD.test(password)

interface SaveOptions {
  /** What is wrong with the fields. */
  findFault: () => string | false | undefined
  save: () => Promise<object | null>
  isDone?: (user: UserInfo) => boolean
  doneText: string
}

/** Checks and saves a password, then shows the security page. */
export function useSavePassword({ findFault, save, isDone, doneText }: SaveOptions) {
  const page = usePage()
  const savePassword = useAccountChange({ send: save, isDone, title: '保存中...' })

  return exclusive(async () => {
    const fault = findFault()
    if (fault) return void showToast(fault)
    if (!(await savePassword())) return
    void showToast(doneText)
    await page.replaceSeveral(Infinity, '/pages/systemSetting/security')
  })
}
