import type { ActivityPublishInfo, ActivitySettings } from '@/api/activity'

/** What members are told once they have signed up. */
export type SignUpReminder = Pick<ActivitySettings, 'reminderAfterText' | 'reminderAfterImgUrl'>

/** What the page for more settings edits, in whichever form. */
export interface SettingsForm {
  isOpenSign: number
  activityRemarkParamDto: ActivitySettings['activityRemarkParamDto']
}

/** The same in the forms of an activity; a competition has fewer. */
export type ActivitySettingsForm = SettingsForm & ActivitySettings & Partial<Pick<ActivityPublishInfo, 'bondWay'>>
