import { computed, reactive, shallowRef, watch } from 'vue'
import { type OpenProjects, type SignUpProject, getProjectsByBirthday, getProjectsByIdNumber } from '@/api/activity'
import { ID_KIND, type Sex, SPORT } from '@/common/enums'
import { type Id, isSame } from '@/common/request'
import { useRecord } from '@/libs/record'
import { isEmptyNotZero, isResidentId, toggled } from '@/libs/tool'
import type { SportInsureInfo } from '@/components/person/identity'
import { comTrackPrice } from './personPrice'
import type { SignUpActivity } from './useSignUpActivity'

const PASSPORT_LENGTH = 8

type Person = { idNumber: string } | { birthday: string; sex: Sex }

/** The projects of an athletics activity: they take the place of its groups. */
export function useTrackProjects(activity: SignUpActivity, { sportInsureInfo }: { sportInsureInfo: SportInsureInfo }) {
  /** What the projects depend on, as text: the name and half a number change nothing. */
  const person = computed(() => activity.isAthletics && JSON.stringify(personOf(sportInsureInfo)))
  const { record, isLoading, failure, reload, need } = useRecord(async (): Promise<Partial<OpenProjects> | null> => {
    const query = personOf(sportInsureInfo)
    if (!query) return {}
    const { id: activityId } = activity
    return 'idNumber' in query
      ? getProjectsByIdNumber({ activityId, ...query })
      : getProjectsByBirthday({ activityId, ...query })
  })
  watch(person, reload)

  /** What is open to the signer, by his identity; empty while that is not known. */
  const projectsInfo = computed(() => (failure.value ? {} : (record.value ?? {})))
  /** Everybody takes part in each project. */
  const isFixed = computed(() => isSame(activity.details.sportId, SPORT.teamAthletics))
  const chosen = shallowRef<Id[]>([])
  /** A choice stays as far as the person may enter it. */
  const trackActMemberProjectDoList = computed(() => {
    const { projectList = [] } = projectsInfo.value
    return isFixed.value ? projectList : projectList.filter(({ sysProjectId }) => chosen.value.includes(sysProjectId))
  })
  watch(trackActMemberProjectDoList, () => void activity.getConfirmMemberInsure())

  function chooseProject({ sysProjectId }: SignUpProject) {
    chosen.value = toggled(chosen.value, sysProjectId)
  }

  return reactive({
    projectsInfo,
    trackActMemberProjectDoList,
    isLoading,
    failure,
    isFixed,
    price: computed(() => {
      const { trackActConfigDto } = activity.details
      return comTrackPrice(trackActMemberProjectDoList.value, trackActConfigDto, projectsInfo.value.age)
    }),
    isCurrentProject: (project: SignUpProject) =>
      trackActMemberProjectDoList.value.some(({ sysProjectId }) => sysProjectId === project.sysProjectId),
    chooseProject,
    getProjectList: reload,
    needProjects: need,
  })
}

/** What the server finds the projects by; nothing while it is not complete. */
function personOf({ cardType, idNumber, birthday, xbSex }: SportInsureInfo): Person | undefined {
  if (cardType !== ID_KIND.passport) return isResidentId(idNumber) ? { idNumber } : undefined
  const isComplete = birthday && isEmptyNotZero(xbSex) && idNumber.length >= PASSPORT_LENGTH
  return isComplete ? { birthday, sex: xbSex! } : undefined
}
