/*
 * Checks adding and deleting groups through a throwaway component. openForm mounts it under a
 * provided page entry and hands back the form data, the mocked dialog and what releaseGroupModule
 * returned. The form data is the very object that the module holds, so a test that pushes groups
 * into it changes what deleteGroup works on.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import type { ActivityGroupForm } from '@/api/activity'
import { showToast } from '@/common/util'
import { PageEntry, pageEntryKey } from '@/host/pageEntry'
import { releaseGroupModule } from './releaseGroupModule'

vi.mock('@/common/util', async (original) => ({ ...(await original<object>()), showToast: vi.fn() }))

function openForm(path: string, paymentType: number | null, isNamed = false) {
  const info = { paymentType, activityGroupDoList: [] as ActivityGroupForm[] }
  const delGroupPop = ref({ open: vi.fn(), close: vi.fn() })
  const entry = new PageEntry({ path, query: {} }, {})
  let groups!: ReturnType<typeof releaseGroupModule>
  const setup = () => {
    groups = releaseGroupModule({ info, isChineseLevel: ref(isNamed), delGroupPop })
    return () => null
  }
  // The module reads its route from the page entry while setup runs, so the entry has to be
  // provided at the mount.
  mount({ setup }, { global: { provide: { [pageEntryKey as symbol]: entry } } })
  return { info, delGroupPop, ...groups }
}

it('adds groups once it is known how they are paid, on the edit page always', () => {
  expect(openForm('/pages/homePages/release', null).addGroup()).toEqual([])
  expect(showToast).toHaveBeenCalledWith('请选择付款类型')
  const [first, second] = openForm('/pages/homePages/release', 2).addGroup(2)
  expect(first).toMatchObject({ maleLevelLower: 1, maleLevelUpper: 8, placeNum: '' })
  expect(first!.key).not.toBe(second!.key)
  // The payment type is null here too: the edit path alone lets the group through.
  const [named] = openForm('/pages/homePages/editAcitve', null, true).addGroup()
  expect(named).toMatchObject({ femaleLevelUpper: 4 })
})

it('asks before it deletes a group', async () => {
  const { info, addGroup, deleteGroup, deleteGroupObj, delGroupPop } = openForm('/pages/homePages/release', 2)
  info.activityGroupDoList.push(...addGroup(3))
  const [first, , third] = info.activityGroupDoList
  await deleteGroup('open', 1)
  expect(deleteGroupObj.tipMsg).toBe('您确定要删除小组2的信息吗？')
  expect(delGroupPop.value.open).toHaveBeenCalled()
  // No index is passed: the one kept by the "open" step, 1, decides, so the second of three groups
  // goes.
  await deleteGroup('affirm')
  expect(info.activityGroupDoList).toEqual([first, third])
})
