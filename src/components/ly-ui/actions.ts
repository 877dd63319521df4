import { useSheet } from '@/libs/sheet'
import ActionSheet from './action-sheet.vue'

/** Offers things to do: `offer([{ label: '转发当前页面', run: forward }])`. */
export const useActions = () => useSheet(ActionSheet)
