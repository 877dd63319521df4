import { userAdminClubList } from '@/api/activity'
import { useRecord } from '@/libs/record'

/** All clubs that the user runs, to choose one from. */
export const useAdminClubs = () =>
  useRecord(async () => {
    const page = await userAdminClubList({ pageNo: 1, pageSize: 1000 })
    return page && (page.records ?? [])
  })
