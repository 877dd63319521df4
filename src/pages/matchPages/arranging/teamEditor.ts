/*
 * Lets the teams of a match be filled, added, dissolved and given a captain, then saves them.
 * `useArranging` keeps the arrangement, the sheet and the saving, while `duty` holds what the
 * sheet sets besides the team. The move reads `duty` when the sheet is confirmed, so the sheet has
 * to be opened through `openMember`, which fills it first. `stored` keeps the teams as they were
 * loaded, and `divideAgain` compares the page with it to see whether something must be saved
 * first.
 */
import { shallowReactive } from 'vue'
import {
  type MatchMember,
  type MatchTeam,
  generateTeam,
  teamMemberPickOutMember,
  updateTeam,
  viewTeam,
} from '@/api/match'
import type { QueryOf } from '@/common/pages'
import { showToast } from '@/common/util'
import { averageLevel, shownName } from '@/components/match/names'
import { useEdit } from '@/libs/edits'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { deepClone } from '@/libs/tool'
import { useArranging } from './arranging'
import { useKickOut } from './kickOut'
import { startUnitEdit } from './unitEdit'
import { type Arrangement, type Unit, byLevel, moveTo, placeOf, seatOf, settingOf, toUnit } from './units'

const GROUPED = '完成分组后，不可再解散、添加队伍。您可重置比赛，重新开始。'
const DISSOLVE = '解散之后，队伍中的成员将会成为“未入队成员”，是否确认解散该队伍？'

export type Team = Unit<MatchMember, MatchTeam>

export interface Teams extends Arrangement<MatchMember, MatchTeam> {
  maxTeamCount: number
  unitMaxMemberCount: number
  isCanCancel: boolean
}

/** What the sheet of a member sets besides his team. */
export interface Duty {
  role: number
  memberTips: string
}

/** The teams of a match, and who leads them. */
export function useTeamEditor({ matchId = '', generateRule, importType }: QueryOf<'/pages/matchPages/team-admin'>) {
  const page = usePage()
  const duty = shallowReactive<Duty>({ role: 0, memberTips: '' })
  /** The teams as the server has them. */
  let stored: MatchTeam[] = []
  const edit = useEdit(async () => {
    const view = await viewTeam({ matchId })
    return view && recordsOf({ units: unitsOf(view.teamInfoList) })
  }, startTeamEdit)

  async function load(): Promise<Teams | null> {
    const reply = await generateTeam({ matchId, generateRule: settingOf(generateRule) })
    if (!reply) return null
    const { teamInfoList = [], waitTeamMemberList: waiting = [], ...rest } = reply
    const units = unitsOf(teamInfoList)
    // A deep copy, since `recordsOf` hands on the very member objects that `moveMember` and
    // `dissolveTeam` write to. Without it a changed role would change here too, and `divideAgain`
    // would see no difference.
    stored = deepClone(recordsOf({ units }))
    // Teams without an id are mere proposals of the server. Left out here, they count as new when
    // the edit is merged.
    edit.start(stored.filter(({ id }) => id))
    return { ...rest, units, waiting }
  }

  const { arrangement, sheet, store, save } = useArranging({
    matchId,
    kind: '队',
    load,
    // `moveMember` returns nothing rather than false, so the sheet reports success even if the
    // member stays in his team and only his duty changes.
    move: (teams: Teams, member: MatchMember, to) => moveMember(teams, member, to, duty),
    most: ({ unitMaxMemberCount }) => unitMaxMemberCount,
    full: '该小队成员已满',
    dropsEmpty: true,
    double: '队伍名称有重复，请进行修改',
    records: recordsOf,
    edit,
    // `inOrder` runs on the merged teams, so the order and the average level fit the members who
    // are really sent.
    send: (teams) => updateTeam({ teamInfoList: teams.map(inOrder), matchId }),
    next: importType === 'afterGroup' ? '/pages/matchPages/after-teamGroup' : '/pages/matchPages/after-divideTroops',
  })

  const kickOut = useKickOut({
    matchId,
    arrangement,
    send: teamMemberPickOutMember,
    async findPlayers() {
      const teams = await viewTeam({ matchId })
      if (!teams) return null
      const { teamInfoList = [], waitTeamMemberList: waiting = [] } = teams
      return [...waiting, ...teamInfoList.flatMap(({ teamMemberInfoList = [] }) => teamMemberInfoList)]
    },
  })

  function openMember(member: MatchMember) {
    Object.assign(duty, { role: member.role ? 1 : 0, memberTips: member.memberTips ?? '' })
    sheet.open(member)
  }

  const notice = (text: string) => void page.ask(text, { title: '温馨提示', yes: '我知道了', no: '' })

  function add() {
    const { units, maxTeamCount } = arrangement.record.value!
    if (importType === 'afterGroup') return notice(GROUPED)
    // An empty team counts too: with a limit of 4, three filled teams and an empty one leave no
    // room.
    if (units.length >= maxTeamCount) return void showToast('队伍数已达到上限，无法添加')
    if (units.some(({ items }) => !items.length)) return void showToast('已经有一个空队了，请先添加成员')
    const record = { teamName: '', teamLogo: '', groupPlaceName: '', matchGroupId: null, teamMemberInfoList: [] }
    units.push(toUnit(record, []))
    void showToast('添加成功')
  }

  const dissolve = exclusive(async (team: Team) => {
    if (importType === 'afterGroup') return notice(GROUPED)
    if (await page.ask(DISSOLVE, { title: '温馨提示' })) dissolveTeam(arrangement.record.value!, team)
  })

  /** The server divides those who wait there: what stands on this page only would get lost. */
  const divideAgain = exclusive(async () => {
    // The comparison as text notices a different order of teams or members as well as changed
    // names and duties.
    if (JSON.stringify(recordsOf(arrangement.record.value!)) !== JSON.stringify(stored)) {
      // Teams with the same name, or a save that fails, keep the user on this page.
      if (!(await store())) return
      // Loading again renews `stored`, and the teams that were new come back as the server has
      // them.
      await page.wait(arrangement.reload())
    }
    await page.open('/pages/matchPages/before-divideTroops', { matchId })
  })

  return { teams: arrangement, sheet, duty, openMember, save, kickOut, add, dissolve, divideAgain }
}

export const startTeamEdit = (teams: MatchTeam[]) =>
  startUnitEdit(teams, { id: 'id', items: 'teamMemberInfoList' }, seatOf)

const unitsOf = (teams: MatchTeam[] = []) =>
  teams.map((team, index) => toUnit(team, team.teamMemberInfoList, team.teamName, index, '队'))

/** Others may have changed who leads it, and who is in it. */
function inOrder(team: MatchTeam): MatchTeam {
  // Copied first because `sort` works in place. It is stable, so members with equal roles keep
  // their order.
  const members = [...(team.teamMemberInfoList ?? [])].sort(byRole)
  return { ...team, teamMemberInfoList: members, avgLevel: averageLevel(members) }
}

/**
 * A captain against a plain member gives 0 - 1 = -1, which puts the captain first; two alike give
 * 0.
 */
const byRole = (one: MatchMember, other: MatchMember) => Number(Boolean(other.role)) - Number(Boolean(one.role))

const recordsOf = ({ units }: Pick<Teams, 'units'>) =>
  units.map(({ custom, items, record }, index): MatchTeam => ({
    ...record,
    teamName: shownName(custom, index, '队'),
    modeteamName: custom,
    teamMemberInfoList: items,
    avgLevel: averageLevel(items),
  }))

/** A team has one captain, who stands first. Who waited gets his duties later. */
export function moveMember(teams: Teams, member: MatchMember, to: number, { role, memberTips }: Duty) {
  // Has to be asked before the move, after which he has a place in any case.
  const hasWaited = placeOf(teams, member) < 0
  const members = moveTo(teams, member, to)
  if (!hasWaited) {
    // Takes the role from everybody in the target team, himself included; the next step then gives
    // it to him alone.
    if (role) for (const other of members) other.role = 0
    Object.assign(member, { role, memberTips })
  }
  // Level decides only between two members without a role.
  members.sort((one, other) => (one.role || other.role ? byRole(one, other) : byLevel(one, other)))
}

/** Its members wait then, and lead nobody. */
export function dissolveTeam({ units, waiting }: Teams, team: Team) {
  // `team` must be the object that stands in `units`, as it is found by identity: for a copy
  // `indexOf` gives -1, and `splice` would remove the last team.
  units.splice(units.indexOf(team), 1)
  waiting.push(...team.items)
  // Clears the role of the former captain, who would otherwise bring it along into his next team.
  for (const member of waiting) member.role = 0
  waiting.sort(byLevel)
}
