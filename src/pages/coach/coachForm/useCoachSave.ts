import {
  checkCoachIsSettled,
  type CoachForm,
  deleteItem,
  getCoachDetail,
  modifyCoachInfoApi,
  saveCoachInfoApi,
  savePersonalInfoApi,
  updateCoachInfoApi,
} from '@/api/coach'
import { COACH_PART, REVIEW } from '@/common/enums'
import { type Id, isSame, listOf, valueFrom } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useChange } from '@/libs/change'
import { withStoredIds } from '@/libs/storedIds'
import { ROSTERS } from '../components/useListing'
import { type Entry, isOffered, toBody } from './coachForm'

/** The application that waits to be submitted. Nobody has two. */
async function waiting({ id }: CoachForm): Promise<Id[] | null> {
  if (id) return [id]
  const last = await checkCoachIsSettled()
  return last && (last.data === REVIEW.saved && last.coachId ? [last.coachId] : [])
}

/** Sends his places, fees and honours with the ids under which an earlier try may have stored them. */
const withParts =
  <Form extends CoachForm, Reply>(send: (coach: Form) => Promise<Reply | null>) =>
  async (coach: Form) => {
    const stored = await getCoachDetail({ coachId: coach.id!, ...currentPosition() })
    return (
      stored &&
      send({
        ...coach,
        coachAddressDtos: withStoredIds(coach.coachAddressDtos ?? [], stored.addressList),
        feeStandardsList: withStoredIds(coach.feeStandardsList ?? [], stored.feeStandardsList),
        honorCertificateList: withStoredIds(coach.honorCertificateList ?? [], stored.honorCertificateList),
      })
    )
  }

/** Sends what the form holds, to where a coach of this kind and state belongs. All answer whether it was stored. */
export function useCoachSave() {
  const store = useChange({
    async send(coach: CoachForm) {
      const stored = await waiting(coach)
      return stored && saveCoachInfoApi({ ...coach, id: stored[0] })
    },
    traces: waiting,
  })
  const submit = useChange({ send: withParts(savePersonalInfoApi) })
  const edit = useChange({ send: withParts(updateCoachInfoApi), title: '保存中...' })
  const sendAgain = useChange({
    send: withParts(modifyCoachInfoApi),
    async isDone({ id }: CoachForm) {
      const last = await checkCoachIsSettled()
      return last && last.data === REVIEW.underReview && isSame(last.coachId, id)
    },
  })
  const add = useChange({
    send: (coach: CoachForm, { kind }: NonNullable<Entry['employer']>) => ROSTERS[kind].addCoach(coach),
    async traces(_, { kind, listing }) {
      const roster = await ROSTERS[kind].fetchCoaches({ institutionId: listing.id, ...currentPosition() })
      return roster && listOf(roster).map(({ id }) => id)
    },
  })
  const update = useChange({
    async send(coach: CoachForm, { kind, listing }: NonNullable<Entry['employer']>) {
      const given = (coach.addressList ?? []).filter((place) => place.id && !isOffered(listing, place))
      const replies = await Promise.all(given.map(({ id }) => deleteItem({ id: id!, type: COACH_PART.place })))
      return replies.includes(null) ? null : withParts(ROSTERS[kind].updateCoach)(coach)
    },
  })

  return {
    /** An application before it is submitted. It gets its id. */
    async store(entry: Entry) {
      const reply = await store(toBody(entry))
      if (!reply) return false
      entry.form.id ??= valueFrom(reply)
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
