/*
 * Lets whole teams be moved between groups, and saves the groups. The settings from the page's
 * query go to the server, which answers with the groups and the teams that wait; `useArranging`
 * does the moving and saving on them. No limit is passed to it, so a group is never full here, and
 * groups that nobody is in are not dropped on saving.
 */
import { type MatchTeamBrief, type TeamMatchGroup, generateTeamGroup, tSubmitGroup, updateTeamGroup } from '@/api/match'
import type { QueryOf } from '@/common/pages'
import { shownName } from '@/components/match/names'
import { useEdit } from '@/libs/edits'
import { useArranging } from './arranging'
import { startUnitEdit } from './unitEdit'
import { type Arrangement, moveTo, settingOf, toUnit } from './units'

type TeamGroups = Arrangement<MatchTeamBrief, TeamMatchGroup>

/** The groups of teams that play with each other before the knockout. */
export function useTeamGroupEditor({
  matchId = '',
  importType,
  generateRule,
  groupCount,
  outLine,
}: QueryOf<'/pages/matchPages/team-group'>) {
  const isEdit = importType === 'edit'
  const edit = useEdit(async () => {
    const now = await generateTeamGroup({ matchId, generateRule: '', groupCount: '', outLine: '' })
    return now && recordsOf({ units: unitsOf(now.groupInfoList) })
  }, startGroupEdit)

  async function load(): Promise<TeamGroups | null> {
    const reply = await generateTeamGroup({
      matchId,
      generateRule: settingOf(generateRule),
      groupCount: settingOf(groupCount),
      outLine: settingOf(outLine),
    })
    if (!reply) return null
    const { groupInfoList = [], waitTeamInfoDtoList: waiting = [] } = reply
    const units = unitsOf(groupInfoList)
    // Only the groups enter the edit; a waiting team shows in it merely by being in none of them.
    edit.start(recordsOf({ units }))
    return { units, waiting }
  }

  const { arrangement, sheet, save } = useArranging({
    matchId,
    kind: '组',
    load,
    move: moveTo<MatchTeamBrief>,
    double: '队伍名称有重复，请进行修改',
    records: recordsOf,
    edit: isEdit ? edit : undefined,
    // The flag that picks the call also decides whether `edit` merges the records first, so the
    // two have to change together.
    send: (groupInfoList) => (isEdit ? updateTeamGroup : tSubmitGroup)({ groupInfoList, matchId }),
    next: '/pages/matchPages/after-teamGroup',
  })

  return { groups: arrangement, sheet, save }
}

/**
 * Teams are told apart by their id alone, so a renamed team is still the same one.
 */
const startGroupEdit = (groups: TeamMatchGroup[]) =>
  startUnitEdit(groups, { id: 'id', items: 'teamInfoDtoList' }, ({ id }: MatchTeamBrief) => id)

const unitsOf = (groups: TeamMatchGroup[] = []) =>
  groups.map((group, index) => toUnit(group, group.teamInfoDtoList, group.groupName, index))

/**
 * What the page holds comes after `...record` and so wins over the loaded values; the other fields
 * go back as they came.
 */
const recordsOf = ({ units }: Pick<TeamGroups, 'units'>) =>
  units.map(({ custom, items, record }, index): TeamMatchGroup => ({
    ...record,
    groupName: shownName(custom, index, '组'),
    modegroupName: custom,
    teamInfoDtoList: items,
  }))
