/*
 * Builds the one typed request function for looking up cities.
 */
import { get, type ListReply } from '@/common/request'

export const searchCity = get<ListReply<{ name: string }>, { city: string }>('/area/searchCity')
