import { computed, reactive, shallowRef } from 'vue'
import type { OpenProjects, SignUpProject } from '@/api/activity'
import type { SportInsureInfo } from './identity'
import { comTrackPrice } from './personPrice'
import type { SignUpActivity } from './useSignUpActivity'

/** The projects of an athletics activity: they take the place of its groups. */
export function useTrackProjects(activity: SignUpActivity, _: { sportInsureInfo: SportInsureInfo }) {
  /** What is open to the signer, by his identity; empty while that is not known. */
  const projectsInfo = shallowRef<Partial<OpenProjects>>({})
  const trackActMemberProjectDoList = shallowRef<SignUpProject[]>([])

  const price = computed(() => {
    const { trackActConfigDto } = activity.details
    return comTrackPrice(trackActMemberProjectDoList.value, trackActConfigDto, projectsInfo.value.age)
  })

  return reactive({ projectsInfo, trackActMemberProjectDoList, price })
}

export type TrackProjects = ReturnType<typeof useTrackProjects>
