import {
  checkCoachIsSettled,
  type CoachForm,
  deleteItem,
  modifyCoachInfoApi,
  saveCoachInfoApi,
  savePersonalInfoApi,
  updateCoachInfoApi,
} from '@/api/coach'
import { COACH_PART, REVIEW } from '@/common/enums'
import { type Id, isSame, listOf, valueFrom } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useChange } from '@/libs/change'
import { ROSTERS } from '../components/useListing'
import { type Entry, isOffered, toBody } from './coachForm'

/** Sends what the form holds, to where a coach of this kind and state belongs. All answer whether it was stored. */
export function useCoachSave() {
  /** What a new coach turned out to have become whose reply got lost. */
  let found: Id | undefined

  const store = useChange({
    send: (coach: CoachForm) => saveCoachInfoApi({ ...coach, id: coach.id ?? found }),
    async isDone({ id }) {
      if (id) return false
      // Nobody has two that wait to be submitted.
      const last = await checkCoachIsSettled()
      if (last?.data === REVIEW.saved) found = last.coachId
      return last && found !== undefined
    },
  })
  const submit = useChange({ send: savePersonalInfoApi })
  const edit = useChange({ send: updateCoachInfoApi, title: '保存中...' })
  const sendAgain = useChange({
    send: modifyCoachInfoApi,
    async isDone({ id }) {
      const last = await checkCoachIsSettled()
      return last && last.data === REVIEW.underReview && isSame(last.coachId, id)
    },
  })
  const add = useChange({
    send: (coach: CoachForm, { kind }: NonNullable<Entry['employer']>) =>
      found ? ROSTERS[kind].updateCoach({ ...coach, id: found }) : ROSTERS[kind].addCoach(coach),
    async isDone(coach, { kind, listing }) {
      const roster = await ROSTERS[kind].fetchCoaches({ institutionId: listing.id, ...currentPosition() })
      found ??= roster ? listOf(roster).find(({ avatar }) => avatar === coach.avatar)?.id : undefined
      return roster && found !== undefined
    },
  })
  const update = useChange({
    async send(coach: CoachForm, { kind, listing }: NonNullable<Entry['employer']>) {
      const given = (coach.addressList ?? []).filter((place) => place.id && !isOffered(listing, place))
      const replies = await Promise.all(given.map(({ id }) => deleteItem({ id: id!, type: COACH_PART.place })))
      return replies.includes(null) ? null : ROSTERS[kind].updateCoach(coach)
    },
  })

  return {
    /** An application before it is submitted. It gets its id. */
    async store(entry: Entry) {
      const reply = await store(toBody(entry))
      if (!reply) return false
      entry.form.id ??= found ?? valueFrom(reply === true ? {} : reply)
      return true
    },

    step: async (entry: Entry, step: number) => Boolean(await edit({ ...toBody(entry), step })),

    async submit(entry: Entry) {
      const { info, employer } = entry
      const coach = toBody(entry)
      if (employer) return Boolean(await (info ? update : add)(coach, employer))
      if (!info || info.status === REVIEW.saved) return Boolean(await submit(coach))
      if (info.status === REVIEW.rejected) return Boolean(await sendAgain(coach))
      return this.step(entry, 3)
    },
  }
}
