import { computed, reactive, shallowRef, watch } from 'vue'
import { getUserPlatMemberInfo as loadAllowance } from '@/api/platMember'
import { PAYMENT } from '@/common/enums'
import { useRecord } from '@/libs/record'
import type { NewUserEquityForm, SignUpMode } from './signUpPrice'
import type { SignUpActivity } from './useSignUpActivity'

interface PackInput {
  import_type: SignUpMode
  /** The user came for a free-play place: what makes it one is chosen for him. */
  isFreePlayImport: boolean
  activity: SignUpActivity
}

/** Free-play rights that a pack brings. */
const RIGHTS = 2

/** What a newcomer to a club is offered: the welfare pack with the sign-up, and one of its rights for it. */
export function useWelfarePack({ import_type, isFreePlayImport, activity }: PackInput) {
  const { record, reload, need } = useRecord(() => loadAllowance())
  const newUserEquityInfo = computed(() => record.value ?? {})
  const choice = shallowRef<NewUserEquityForm>({ isBuyQuity: false, isUseQuity: false })

  const leftCount = computed(() => newUserEquityInfo.value.leftCount ?? 0)
  const isPrepaid = computed(() => activity.paymentType === PAYMENT.prepaid)
  const isGetNewUserEquity = computed(() => {
    const isFirstSignClubAct = Number(activity.currUserInfo.currUserJoinClubActCount) < 1
    const isSupported = Boolean(activity.details.isSupportFreePlay) && !activity.isSubstitute
    return import_type === 'default' && isFirstSignClubAct && isSupported
  })
  const showNewUserEquity = computed(() => {
    if (!isGetNewUserEquity.value) return { showBuy: false, showUse: false }
    const showBuy = leftCount.value < 1 && Boolean(newUserEquityInfo.value.isCanBuy)
    const isUsable = activity.isAaSystem || isPrepaid.value
    return { showBuy, showUse: (isUsable && leftCount.value > 0) || (isPrepaid.value && showBuy) }
  })
  /** The choice, as far as it is offered now. */
  const newUserEquityForm = computed((): NewUserEquityForm => {
    const { showBuy, showUse } = showNewUserEquity.value
    const { isBuyQuity, isUseQuity } = choice.value
    return { isBuyQuity: showBuy && isBuyQuity, isUseQuity: showUse && isUseQuity }
  })
  const residueQuityCount = computed(() => leftCount.value + (newUserEquityForm.value.isBuyQuity ? RIGHTS : 0))

  watch(
    record,
    () => (choice.value = isFreePlayImport ? defaultNewUserEquity() : newUserEquityForm.value),
    // Before anybody goes on with the price.
    { flush: 'sync' },
  )

  /** AA activities take no pack with the sign-up: it is bought on its own page. */
  function defaultNewUserEquity() {
    const { showBuy, showUse } = showNewUserEquity.value
    return { isBuyQuity: showBuy && !activity.isAaSystem, isUseQuity: showUse }
  }

  /** Who has no right left cannot use one without the pack. */
  function changeBuyQuity() {
    if (activity.isAaSystem) return
    const isBuyQuity = !newUserEquityForm.value.isBuyQuity
    choice.value = { isBuyQuity, isUseQuity: isBuyQuity && newUserEquityForm.value.isUseQuity }
  }

  function changeUseQuity() {
    const isUseQuity = !newUserEquityForm.value.isUseQuity
    const isBuyQuity = newUserEquityForm.value.isBuyQuity || (isUseQuity && leftCount.value < 1)
    choice.value = { isBuyQuity, isUseQuity }
  }

  return reactive({
    isGetNewUserEquity,
    showNewUserEquity,
    newUserEquityForm,
    residueQuityCount,
    getUserPlatMemberInfo: async () => isGetNewUserEquity.value && reload(),
    /** Nobody pays for a free place, or for a second pack, because the offer did not load; others do without. */
    async isSettled() {
      const { isBuyQuity, isUseQuity } = newUserEquityForm.value
      const counts = isGetNewUserEquity.value && (isFreePlayImport || isBuyQuity || isUseQuity)
      return !counts || Boolean(await need())
    },
    changeBuyQuity,
    changeUseQuity,
  })
}

export type WelfarePack = ReturnType<typeof useWelfarePack>
