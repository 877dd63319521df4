import { type Ref, nextTick, reactive } from 'vue'
import type { ActivityGroupForm } from '@/api/activity'
import type { Id } from '@/common/request'
import { showToast } from '@/common/util'
import { usePageEntry } from '@/host'

interface GroupFormPage {
  id?: Id
  info: { paymentType: number | null; activityGroupDoList: ActivityGroupForm[] }
  isChineseLevel: Readonly<Ref<boolean>>
  /** The dialog that asks before a group goes. */
  delGroupPop: Readonly<Ref<{ open: () => unknown; close: () => void } | null>>
}

const EDIT_PAGE = 'pages/homePages/editAcitve'
const HIGHEST_NAMED_LEVEL = 4
const HIGHEST_USUAL_LEVEL = 8

/** The groups in the forms in which activities are published and edited. */
export function releaseGroupModule({ id, info, isChineseLevel, delGroupPop }: GroupFormPage) {
  const { route } = usePageEntry()
  const deleteGroupObj = reactive({ tipMsg: '', deleteIndex: 0 })

  /** New groups for the caller to add; none while nobody knows how they are paid. */
  function addGroup(count = 1): ActivityGroupForm[] {
    if (route !== EDIT_PAGE && info.paymentType === null) {
      void showToast('请选择付款类型')
      return []
    }
    const upper = isChineseLevel.value ? HIGHEST_NAMED_LEVEL : HIGHEST_USUAL_LEVEL
    const now = Date.now()
    return Array.from({ length: count }, (_, index) => ({
      // Lists are drawn by this key: groups made in the same moment need keys of their own.
      key: now + index,
      activityId: id,
      groupName: null,
      needMemberNum: null,
      applyAmount: null,
      ...{ maleLevelLower: 1, femaleLevelLower: 1, maleLevelUpper: upper, femaleLevelUpper: upper },
      placeNum: '',
    }))
  }

  /** "open" asks, from the button of the group; anything else deletes, from the confirm of the dialog. */
  async function deleteGroup(step: 'open' | 'affirm', index = 0) {
    if (step === 'open') {
      Object.assign(deleteGroupObj, { deleteIndex: index, tipMsg: `您确定要删除小组${index + 1}的信息吗？` })
      await nextTick()
      delGroupPop.value?.open()
      return
    }
    info.activityGroupDoList.splice(deleteGroupObj.deleteIndex, 1)
    delGroupPop.value?.close()
  }

  return { deleteGroupObj, addGroup, deleteGroup }
}
