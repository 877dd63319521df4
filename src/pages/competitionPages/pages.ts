import type { Code, COMPETITION } from '@/common/enums'
import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/competitionPages/competition_details': { keys: { activityId?: Id } }
    /** Publishes a competition of `subType`, or edits the competition `id`. */
    '/pages/competitionPages/competition_public': {
      keys: { importType?: 'add' | 'edit'; id?: Id; subType?: Code<typeof COMPETITION> }
    }
  }
}
