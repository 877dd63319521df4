/*
 * Fetches the two exports of an activity's members. The spreadsheet comes as an address, and
 * without one no file is opened; the real names go to the clipboard.
 */
import { exportMemberExcel as makeExcel, exportRealNameInfo as loadRealNames } from '@/api/activity'
import { valueFrom } from '@/common/request'
import { exclusive } from '@/libs/exclusive'
import { openFile } from '@/libs/files'
import { usePage } from '@/libs/page'
import { copyText } from '@/platform/clipboard'
import type { Activity } from '@/components/activity/activityDetails'

/** The member list to take along: as a spreadsheet, or as text with everybody's real name. */
export function useMemberExports({ id: activityId }: Activity) {
  const page = usePage()

  const exportMemberExcel = exclusive(async () => {
    const url = valueFrom(await page.wait(makeExcel({ activityId })))
    if (url) await openFile(url)
  })

  // `copyText` gets the promise and not the text, so it is called right at the tap.
  const exportRealNameInfo = () => copyText(page.wait(loadRealNames({ activityId })))

  return { exportMemberExcel, exportRealNameInfo }
}

export type MemberExports = ReturnType<typeof useMemberExports>
