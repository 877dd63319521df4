import { getSecondary } from '@/api/common'
import { listOf } from '@/common/request'
import { showToast } from '@/common/util'
import ChoiceSheet from '@/components/ly-ui/choice-sheet.vue'
import { usePage } from '@/libs/page'
import { useSheet } from '@/libs/sheet'

/** Lets the user choose the city of a form. With another one the districts go. */
export function useCity(form: { city: string; areas: string[] }) {
  const page = usePage()

  return async () => {
    const city = await page.open('/pages/homePages/citys')
    if (!city || city === form.city) return
    form.city = city
    form.areas = []
  }
}

interface DistrictQuestion {
  city: string
  chosen: string[]
  /** Others are not offered. */
  offered?: string[]
  /** Told to who marks none. */
  missing?: string
}

/** Lets the user mark districts of his city. Nothing when he leaves the sheet. */
export function useDistricts() {
  const page = usePage()
  const choose = useSheet(ChoiceSheet)

  return async ({ city, chosen, offered, missing }: DistrictQuestion) => {
    if (!city) return void showToast('请先选择授课城市')
    const reply = await page.wait(getSecondary({ city }))
    if (reply === null) return
    const names = listOf(reply)
      .map(({ name }) => name)
      .filter((name) => !offered || offered.includes(name))
    const answer = await choose({
      title: '请真实选择您可以授课的区域',
      look: 'chips',
      max: names.length,
      choices: names.map((name) => ({ value: name, name })),
      chosen: chosen.filter((name) => names.includes(name)),
      missing,
      yes: '确认',
    })
    return answer?.map(String)
  }
}
