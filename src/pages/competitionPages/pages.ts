// Competitions: publishing, their page, entering, votes.

import type { BATTLE, Code, COMPETITION, ENTRY_ROLE } from '@/common/enums'
import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    /** `invitationCode`: of the team whose captain shared the competition. */
    '/pages/competitionPages/competition_details': { keys: { activityId?: Id; invitationCode?: string } }
    /** Publishes a competition of `subType`, or edits the competition `id`. */
    '/pages/competitionPages/competition_public': {
      keys: { importType?: 'add' | 'edit'; id?: Id; subType?: Code<typeof COMPETITION> }
    }
    '/pages/competitionPages/competition_choose_group': { keys: { id: Id; activityId: Id; shareCode?: string } }
    /** `money`: what a member pays, or a captain for his team. `teamId`: of the team that a member joins. */
    '/pages/competitionPages/competition_sign': {
      keys: {
        activityId: Id
        groupId: Id
        battleType: Code<typeof BATTLE>
        money: number
        signRote: Code<typeof ENTRY_ROLE>
        projectName: string
        groupName: string
        teamId?: Id
      }
    }
    /** `isClosed`: it is over or called off, and its publisher strikes nobody off any more. */
    '/pages/competitionPages/competition_member': { keys: { id: Id; isPublisher?: number; isClosed?: 1 } }
    '/pages/competitionPages/competition_vote': { keys: { id: Id } }
  }
}
