/*
 * Queues exports of a club's activity records and lists them with a file path each. A request only
 * puts a task at the front of the shared exportTasks, and the listing works out each task's status
 * anew from its age.
 */
import type { ClubExportTask } from '@/api/club'
import type { PageResult } from '@/common/request'
import { managedClubOf } from '../../access'
import { privateAsset } from '../../assets'
import { fail, type Operations, pageOf } from '../../call'
import { dateTimeText, MINUTE } from '../../time'

/** Files of a club's records. One takes a minute to write. */
export function registerExports({ signedIn }: Operations) {
  signedIn('POST /vorti/clubDataExport/exportClubActRecord', (call): void => {
    const club = managedClubOf(call)
    if (!club.isPro) fail('请先开通专业版')
    // The listing turns this exact separator into a slash for the file path, so both must change
    // together: "a 至 b" becomes "a/b".
    const dataTimeRange = `${call.query.text('startDate')} 至 ${call.query.text('endDate')}`
    call.data.exportTasks.unshift({ clubId: club.id, time: call.now, dataTimeRange })
  })

  signedIn('GET /vorti/clubDataExport/exportList', (call): PageResult<ClubExportTask> => {
    const { id } = managedClubOf(call)
    const own = call.data.exportTasks.filter(({ clubId }) => clubId === id)
    // A failed task has status 2; any other has 0 until MINUTE has passed and 1 from then on.
    return pageOf(
      own.map(({ time, dataTimeRange, isFailed }): ClubExportTask => ({
        dataTypeStr: '活动记录',
        dataTimeRange,
        createTime: dateTimeText(time),
        status: isFailed ? 2 : Number(call.now >= time + MINUTE),
        filePath: privateAsset(`records/${id}/${dataTimeRange.replace(' 至 ', '/')}/活动记录.csv`),
      })),
      call.query,
    )
  })
}
