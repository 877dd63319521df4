import { computed, reactive, shallowRef, watch } from 'vue'
import { type OpenProjects, type SignUpProject, getProjectsByBirthday, getProjectsByIdNumber } from '@/api/activity'
import { ID_KIND, type Sex, SPORT } from '@/common/enums'
import { isSame } from '@/common/request'
import { replyOf } from '@/libs/request'
import { isEmptyNotZero } from '@/libs/tool'
import type { SportInsureInfo } from '@/components/person/identity'
import { comTrackPrice } from './personPrice'
import { isResidentId } from './signUpChecks'
import type { SignUpActivity } from './useSignUpActivity'

const PASSPORT_LENGTH = 8

type Person = { idNumber: string } | { birthday: string; sex: Sex }

/** The projects of an athletics activity: they take the place of its groups. */
export function useTrackProjects(activity: SignUpActivity, { sportInsureInfo }: { sportInsureInfo: SportInsureInfo }) {
  /** What is open to the signer, by his identity; empty while that is not known. */
  const projectsInfo = shallowRef<Partial<OpenProjects>>({})
  const trackActMemberProjectDoList = shallowRef<SignUpProject[]>([])
  const state = shallowRef<'unasked' | 'loading' | 'loaded' | 'failed'>('unasked')
  let lookUp: Promise<void> | undefined
  let lastLookUp = 0

  /** Everybody takes part in each project. */
  const isFixed = computed(() => isSame(activity.details.sportId, SPORT.teamAthletics))
  const price = computed(() => {
    const { trackActConfigDto } = activity.details
    return comTrackPrice(trackActMemberProjectDoList.value, trackActConfigDto, projectsInfo.value.age)
  })
  /** What the projects depend on, as text: the name and half a number change nothing. */
  const person = computed(() => activity.isAthletics && JSON.stringify(personOf(sportInsureInfo)))

  const isCurrentProject = ({ sysProjectId }: SignUpProject) =>
    trackActMemberProjectDoList.value.some((project) => project.sysProjectId === sysProjectId)

  function askProjects() {
    const query = personOf(sportInsureInfo)
    if (!query) return null
    const activityId = activity.id
    return replyOf(
      'idNumber' in query
        ? getProjectsByIdNumber({ activityId, ...query })
        : getProjectsByBirthday({ activityId, ...query }),
    )
  }

  /** A choice stays as far as the person may enter it. */
  async function getProjectList() {
    const mark = ++lastLookUp
    const request = askProjects()
    state.value = request ? 'loading' : 'unasked'
    const reply = await request
    if (mark !== lastLookUp) return
    if (request) state.value = reply ? 'loaded' : 'failed'
    projectsInfo.value = reply ?? {}
    const { projectList = [] } = projectsInfo.value
    setProjects(isFixed.value ? projectList : projectList.filter(isCurrentProject))
  }

  function chooseProject(project: SignUpProject) {
    if (isFixed.value) return
    const chosen = trackActMemberProjectDoList.value
    const others = chosen.filter(({ sysProjectId }) => sysProjectId !== project.sysProjectId)
    setProjects(others.length < chosen.length ? others : [...chosen, project])
  }

  function setProjects(projects: SignUpProject[]) {
    trackActMemberProjectDoList.value = projects
    void activity.getConfirmMemberInsure()
  }

  const search = () => (lookUp = getProjectList())
  watch(person, search)

  return reactive({
    projectsInfo,
    trackActMemberProjectDoList,
    state,
    isFixed,
    price,
    isCurrentProject,
    chooseProject,
    getProjectList: search,
    /** Ends when the projects of the person are known. */
    settled: () => lookUp,
  })
}

/** What the server finds the projects by; nothing while it is not complete. */
function personOf({ cardType, idNumber, birthday, xbSex }: SportInsureInfo): Person | undefined {
  if (cardType !== ID_KIND.passport) return isResidentId(idNumber) ? { idNumber } : undefined
  const isComplete = birthday && isEmptyNotZero(xbSex) && idNumber.length >= PASSPORT_LENGTH
  return isComplete ? { birthday, sex: xbSex! } : undefined
}
