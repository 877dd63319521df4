import { reLaunch, showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { maskedRequest } from '@/libs/request'
import { useUserStore } from '@/store/modules/user'

const PASSWORD = /^(?=.*\d)(?=.*[a-z])[\da-z]{6,20}$/i

/** 6 to 20 digits and Latin letters, some of each. */
export const isGoodPassword = (password: string) => PASSWORD.test(password)

interface SaveOptions {
  /** What is wrong with the fields. */
  findFault: () => string | false | undefined
  save: () => Promise<object | null>
  doneText: string
}

/** Checks and saves a password, then shows the security page. */
export function useSavePassword({ findFault, save, doneText }: SaveOptions) {
  const user = useUserStore()

  async function saveAndReload() {
    const reply = await save()
    if (reply) await user._getuserinfo()
    return reply
  }

  return exclusive(async () => {
    const fault = findFault()
    if (fault) return void showToast(fault)
    if (!(await maskedRequest(saveAndReload, '保存中...'))) return
    void showToast(doneText)
    await reLaunch('/pages/systemSetting/security')
  })
}
