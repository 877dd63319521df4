/*
 * Sends what one step of the coach form asks for: `saveOf` names the save, or none when the step
 * has nothing to send, and the matching entry of `saves` runs it. First applications go through
 * `useApplication`; other changes go through a `useChange` each. Saves that may meet parts stored
 * earlier load the coach's record first and give the form's parts their stored ids before sending.
 * That record passes from `load` to `send` in a closure variable, so the loading has to come
 * first.
 */
import {
  type CoachDetail,
  type CoachForm,
  deleteItem,
  getCoachDetail,
  modifyCoachInfoApi,
  saveCoachInfoApi,
  savePersonalInfoApi,
  updateCoachInfoApi,
} from '@/api/coach'
import { COACH_OWNER, COACH_PART } from '@/common/enums'
import { listOf } from '@/common/request'
import { currentPosition } from '@/common/searchScope'
import { useChange } from '@/libs/change'
import { withStoredIds } from '@/libs/storedIds'
import { tellFailure, useApplication } from '../components/useApplication'
import { ROSTERS } from '../components/useListing'
import { type Employer, type Entry, isOffered, toBody } from './coachForm'
import { type Save, saveOf } from './coachSteps'

/**
 * The `!` checks nothing at run time: a form must have its `id` before any save that loads the
 * record.
 */
const fetchStored = ({ id }: CoachForm) => getCoachDetail({ coachId: id!, ...currentPosition() })

/** His places, fees and honours with the ids under which an earlier try may have stored them. */
const withParts = <Form extends CoachForm>(coach: Form, stored: CoachDetail): Form => ({
  ...coach,
  coachAddressDtos: withStoredIds(coach.coachAddressDtos ?? [], stored.addressList),
  feeStandardsList: withStoredIds(coach.feeStandardsList ?? [], stored.feeStandardsList),
  honorCertificateList: withStoredIds(coach.honorCertificateList ?? [], stored.honorCertificateList),
})

/** How `useChange` sends a coach with them. */
function withStored<Form extends CoachForm, Reply>(send: (coach: Form) => Promise<Reply | null>) {
  // One variable for each call of `withStored`, so the three changes built with it do not read
  // each other's record.
  let stored: CoachDetail | null
  return {
    load: async (coach: Form) => (stored = await fetchStored(coach)),
    send: (coach: Form) => send(withParts(coach, stored!)),
  }
}

/** Deletes the places that his employer has given up. Answers the rest; an earlier try may have come as far. */
async function keepOffered(stored: CoachDetail, { listing }: Employer) {
  const places = stored.addressList ?? []
  const gone = places.filter((place) => !isOffered(listing, place))
  const replies = await Promise.all(gone.map(({ id }) => deleteItem({ id: id!, type: COACH_PART.place })))
  // A single null among the replies makes the whole answer null, and the update is not sent. With
  // places A, B and C of which only B is no longer offered, B is deleted and the record goes on
  // with A and C.
  return replies.includes(null) ? null : { ...stored, addressList: places.filter((place) => !gone.includes(place)) }
}

/** Sends what the form holds, as a step of it asks for. Answers whether the step is done. */
export function useCoachSave() {
  const application = useApplication<CoachForm>(COACH_OWNER.coach, {
    store: saveCoachInfoApi,
    submit: withStored(modifyCoachInfoApi),
  })
  const submit = useChange({ ...withStored(savePersonalInfoApi), onRefused: tellFailure })
  const edit = useChange({ ...withStored(updateCoachInfoApi), title: '保存中...', onRefused: tellFailure })
  const add = useChange({
    send: (coach: CoachForm, { kind }: Employer) => ROSTERS[kind].addCoach(coach),
    // A new coach has no id to look for, so the ids of the employer's whole roster serve as
    // traces. A roster that could not be fetched stays null instead of passing for an empty one.
    async traces(_, { kind, listing }) {
      const roster = await ROSTERS[kind].fetchCoaches({ institutionId: listing.id, ...currentPosition() })
      return roster && listOf(roster).map(({ id }) => id)
    },
    onRefused: tellFailure,
  })
  let stored: CoachDetail | null
  const update = useChange({
    load: async (coach: CoachForm, _employer: Employer) => (stored = await fetchStored(coach)),
    async send(coach, employer) {
      // Deleting comes before the update, and ids are matched against the remaining places only,
      // so no place in the form can receive the id of a deleted one.
      const kept = await keepOffered(stored!, employer)
      return kept && ROSTERS[employer.kind].updateCoach(withParts(coach, kept))
    },
    onRefused: tellFailure,
  })

  const saves: Record<Save, (entry: Entry, step: number) => Promise<unknown>> = {
    async store(entry) {
      const id = await application.store(toBody(entry))
      // Written to the form itself, so that later steps and tries address the same application; an
      // id it already has is kept.
      entry.form.id ??= id
      return id
    },
    // Asks `isOpen` here because this `submit` is a change of its own; `application.submit`, used
    // by `sendAgain`, asks by itself.
    submit: async (entry) => (await application.isOpen(entry.form)) && submit(toBody(entry)),
    edit: (entry, step) => edit({ ...toBody(entry), step }),
    sendAgain: (entry) => application.submit(toBody(entry)),
    add: (entry) => add(toBody(entry), entry.employer!),
    update: (entry) => update(toBody(entry), entry.employer!),
  }

  return async (entry: Entry, step: number) => {
    const save = saveOf(entry, step)
    // A step without a save counts as done; otherwise any truthy reply does, while null, undefined
    // or false leaves the step open.
    return !save || Boolean(await saves[save](entry, step))
  }
}
