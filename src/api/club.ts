import { get, type Id, type ListReply } from '@/common/request'

/** The clubs that the user created. */
export const getUserCreateClubList = get<ListReply<{ id: Id }>>('/club/userCreateClubList')
/** The club that the user managed last; `isDel`: the one asked about is gone. */
export const userLatestAdminClub = get<{ clubId?: Id; isDel?: boolean | number }, { queryClubId: Id }>(
  '/club/userLatestAdminClub',
)
