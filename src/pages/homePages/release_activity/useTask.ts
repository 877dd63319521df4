import { getActWeekDetailById, updateWeekAct } from '@/api/activity'
import { useChange } from '@/libs/change'
import { type Edit, startEdit } from '@/libs/edits'
import { filledFromTask, type PublishForm, settle, toBody } from './record'
import type { PublishContext } from './usePublishForm'

/** What a club holds every week, where the form changes that. */
export function useTask({ mode, chosenSport }: PublishContext) {
  let edit: Edit<PublishForm>

  async function fetchForm() {
    const task = await getActWeekDetailById({ id: mode.taskId! })
    if (!task) return null
    const form = filledFromTask(task, mode)
    settle(form, mode, form.sportId ?? chosenSport)
    return form
  }

  return {
    async load() {
      const form = await fetchForm()
      if (form) edit = startEdit(form)
      return form
    },

    save: useChange({
      async send(typed: PublishForm) {
        const now = await fetchForm()
        return now && updateWeekAct({ ...toBody(edit(typed, now), mode), weekActId: mode.taskId! })
      },
    }),
  }
}

export type Task = ReturnType<typeof useTask>
