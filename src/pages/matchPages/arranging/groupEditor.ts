/*
 * Lets players be moved between the groups of a match, and saves the result. `useArranging` keeps
 * the arrangement, the sheet and the saving; what is given to it here loads the groups, moves a
 * player and turns units back into records. `load` also starts the edit from the records it has
 * got, so it has to run before an edit can be merged. Kicking a player out goes to the server
 * directly and does not wait for saving.
 */
import { watch } from 'vue'
import {
  type MatchGroup,
  type MatchMember,
  generateGroup,
  pickOutMember,
  submitGroup,
  updateGroup,
  viewGroup,
} from '@/api/match'
import type { QueryOf } from '@/common/pages'
import { currentPosition } from '@/common/searchScope'
import { showToast } from '@/common/util'
import { shownName } from '@/components/match/names'
import { useEdit } from '@/libs/edits'
import { usePage } from '@/libs/page'
import { useArranging } from './arranging'
import { useKickOut } from './kickOut'
import { startUnitEdit } from './unitEdit'
import { type Arrangement, byLevel, moveTo, placeOf, seatOf, settingOf, toUnit } from './units'

export const GROUP_SIZE = 8
const SMALLEST_GROUP = 4
const BY_LEVEL = 0
const TOO_FEW =
  '最后一组人数不足4人，需要您手动调整人员（将其他组的成员调到最后一组），保证每组人数在4~8人即可 \n*点击头像可调整分组'

interface Groups extends Arrangement<MatchMember, MatchGroup> {
  isCanCancel: boolean
  generateRule: number
}

/** The groups of players who play with each other in turn. */
export function useGroupEditor({ matchId = '', generateRule, importType }: QueryOf<'/pages/matchPages/grouping'>) {
  const page = usePage()
  const isEdit = importType === 'edit'
  // Brings what the server has now into the same form as the records from the page, so that the
  // two can be compared.
  const edit = useEdit(async () => {
    const view = await viewGroup({ matchId, ...currentPosition() })
    return view && recordsOf({ units: unitsOf(view.groupInfos) })
  }, startGroupEdit)

  async function load(): Promise<Groups | null> {
    const reply = await generateGroup({ matchId, generateRule: settingOf(generateRule) })
    if (!reply) return null
    const { groupInfos = [], waitGroupMemberList: waiting = [], ...rest } = reply
    const units = unitsOf(groupInfos)
    edit.start(recordsOf({ units }))
    return { ...rest, units, waiting }
  }

  const { arrangement, sheet, save } = useArranging({
    matchId,
    kind: '组',
    load,
    move: movePlayer,
    most: () => GROUP_SIZE,
    full: '该小组成员已满',
    dropsEmpty: true,
    double: '小组名称与不能与其他小组重复',
    records: recordsOf,
    edit: isEdit ? edit : undefined,
    // `edit` and the call go by the same flag: an update sends merged records, a first submission
    // sends the page's groups as they stand.
    send: (groupInfos) => (isEdit ? updateGroup : submitGroup)({ groupInfos, matchId }),
    next: '/pages/matchPages/group-details',
  })

  const kickOut = useKickOut({
    matchId,
    arrangement,
    send: pickOutMember,
    // Those who wait are searched as well. Without them, somebody who is merely in no group would
    // look as if his sign-up were cancelled.
    async findPlayers() {
      const groups = await viewGroup({ matchId, ...currentPosition() })
      if (!groups) return null
      const { groupInfos = [], waitGroupMemberList: waiting = [] } = groups
      return [...waiting, ...groupInfos.flatMap(({ matchMemberInfoList = [] }) => matchMemberInfoList)]
    },
  })

  function add() {
    const { units } = arrangement.record.value!
    if (units.some(({ items }) => !items.length)) return void showToast('已经有一个空组了，请先添加选手')
    // Without an id the group counts as new: `startUnitEdit` then knows it by its place, such as
    // `new 3` for the fourth one.
    units.push(toUnit({ matchGroupId: null, groupName: '', groupPlaceName: '', matchMemberInfoList: [] }, []))
    void showToast('添加成功')
  }

  watch(arrangement.record, (groups) => {
    const last = groups?.units.at(-1)
    // Only the last group is looked at: 3 players there bring up the notice, 4 do not, and neither
    // does a list without groups.
    if (last && last.items.length < SMALLEST_GROUP) {
      void page.ask(TOO_FEW, { title: '温馨提示', yes: '我知道了', no: '' })
    }
  })

  return { groups: arrangement, sheet, save, kickOut, add }
}

const startGroupEdit = (groups: MatchGroup[]) =>
  startUnitEdit(groups, { id: 'matchGroupId', items: 'matchMemberInfoList' }, seatOf)

const unitsOf = (groups: MatchGroup[] = []) =>
  groups.map((group, index) => toUnit(group, group.matchMemberInfoList, group.groupName, index))

const recordsOf = ({ units }: Pick<Groups, 'units'>) =>
  units.map(({ custom, items, record }, index): MatchGroup => ({
    ...record,
    groupName: shownName(custom, index, '组'),
    modeGroupName: custom,
    matchMemberInfoList: items,
  }))

/** A group that its last player leaves is gone. Groups made by level stay in that order. */
export function movePlayer(groups: Groups, player: MatchMember, to: number) {
  // Read before the move, which changes his place. It is -1 for a player who has waited.
  const from = placeOf(groups, player)
  // The false keeps the sheet from reporting a successful change.
  if (from === to) return false
  const players = moveTo(groups, player, to)
  if (groups.generateRule === BY_LEVEL) players.sort(byLevel)
  // Comes after the move, because removing a group earlier would shift the target: with `from` 0
  // and `to` 2 it would stand at 1 by then. For a player who has waited, `units[-1]` is undefined
  // and nothing is removed.
  if (groups.units[from]?.items.length === 0) groups.units.splice(from, 1)
  return true
}
