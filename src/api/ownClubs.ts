// What the start of the app asks about the user's clubs. The other operations of clubs wait in `club` for the first page
// that needs them.

import { type Flag, get, type Id, type ListReply } from '@/common/request'

/** The clubs that the user created. */
export const getUserCreateClubList = get<ListReply<{ id: Id }>>('/club/userCreateClubList')
/** The club that the user managed last; `isDel`: the one asked about is gone. */
export const userLatestAdminClub = get<{ clubId?: Id; isDel?: Flag }, { queryClubId: Id }>('/club/userLatestAdminClub')
