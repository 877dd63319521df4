/*
 * Loads one weekly task as a publish form and sends the edited form back under the same task id.
 * `load` and the edit helper share `fetchForm`, so each copy the helper gets is built and settled
 * alike.
 */
import { getActWeekDetailById, updateWeekAct } from '@/api/activity'
import { useChange } from '@/libs/change'
import { useEdit } from '@/libs/edits'
import { filledFromTask, type PublishForm, settle, toBody } from './record'
import type { PublishContext } from './usePublishForm'

/** What a club holds every week, where the form changes that. */
export function useTask({ mode, chosenSport }: PublishContext) {
  async function fetchForm() {
    const task = await getActWeekDetailById({ id: mode.taskId! })
    if (!task) return null
    const form = filledFromTask(task, mode)
    // The task's own sport goes first; the chosen one stands in only where it has none.
    settle(form, mode, form.sportId ?? chosenSport)
    return form
  }

  const edit = useEdit(fetchForm)

  return {
    async load() {
      const form = await fetchForm()
      return form && edit.start(form)
    },

    save: useChange({
      load: edit.load,
      send: (typed: PublishForm) => updateWeekAct({ ...toBody(edit.merge(typed), mode), weekActId: mode.taskId! }),
    }),
  }
}

export type Task = ReturnType<typeof useTask>
