import { type Done, post } from '@/common/request'

export const updateUserBgImg = post<Done, { imgUrl: string }>('/user/updateUserBgImg')
