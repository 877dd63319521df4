import type { ProfileForm } from '@/api/common'
import { storeFile } from '@/api/upload'
import { type UserInfo, getUserInfo } from '@/api/user'
import { getToken } from '@/common/auth'
import { FILE_KIND } from '@/common/enums'
import { showToast } from '@/common/util'
import { onLoad } from '@/host'
import { useChange } from '@/libs/change'
import { useEdit } from '@/libs/edits'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { usePhoneNumber } from '@/libs/phoneNumber'
import { useRecord } from '@/libs/record'
import { isEmptyNotZero } from '@/libs/tool'
import { useUserStore } from '@/store/modules/user'
import { takePicture } from './takePicture'

const numberOf = (value?: number | string): number | '' => Number(value) || ''

function formOf(user: UserInfo) {
  const { avatar = '', nickName: name = '', phone = '', sex = null, level } = user
  const { province = '', city = '', region = '' } = user
  const body = { height: numberOf(user.height), weight: numberOf(user.weight) }
  return { avatar, name, phone, sex, level, province, city, region, ...body }
}

type Profile = ReturnType<typeof formOf>

/** The user's own profile, as a form. `toBody`: what is saved of it. `ratio`: what his picture is cut to. */
export function useProfileForm(toBody: (form: Profile) => ProfileForm, ratio?: number) {
  const page = usePage()
  const user = useUserStore()
  const askPhoneNumber = usePhoneNumber()

  async function fetchForm() {
    const reply = getToken() ? await getUserInfo() : null
    return reply && formOf(reply)
  }

  const edit = useEdit(fetchForm)
  const profile = useRecord(async () => {
    const loaded = await fetchForm()
    return loaded && edit.start(loaded)
  })
  const { record: form } = profile

  const chooseAvatar = exclusive(async () => {
    const filePath = await takePicture(ratio)
    const url = filePath && (await page.wait(storeFile({ filePath, type: FILE_KIND.avatar }), '上传中'))
    if (url) form.value!.avatar = url
  })

  /** Answers with his number, "" when he refuses, null when it did not come. */
  async function authorisePhone() {
    const phone = await askPhoneNumber()
    if (phone) form.value!.phone = phone
    return phone
  }

  /** Whether the form can be saved; else the user is told what is missing. */
  function isComplete() {
    const { avatar, name, sex } = form.value!
    const fault =
      (!avatar && '头像不能为空！') || (!name && '名称不能为空！') || (!isEmptyNotZero(sex) && '请选择性别！')
    if (fault) void showToast(fault)
    return !fault
  }

  const send = useChange({
    load: edit.load,
    send: (typed: Profile) => user.updateUserInfo(toBody(edit.merge(typed))),
  })

  /** Answers whether it is saved; the user has been told. */
  async function save() {
    const reply = await send(form.value!)
    if (!reply) return false
    const isMerged = reply !== true && reply.isMerge === 1
    void showToast(isMerged ? '该手机号已有账号，请重新登录' : '保存成功')
    return true
  }

  onLoad(profile.reload)

  return { profile, form, chooseAvatar, authorisePhone, isComplete, save }
}
