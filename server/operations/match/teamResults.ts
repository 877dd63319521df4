/*
 * Serves the result pages of a team match from the placings, groups and rounds held on the match
 * itself. Each handler first resolves the activity from the call, then shapes the stored records
 * for the client, with team names, avatars and whether the caller belongs to a team filled in on
 * the way. Only the photo update writes, and it goes through the manager lookup instead of the
 * open one.
 */
import type { GroupStanding, KnockoutPlacing, PodiumPlacing, TeamAgainst, TeamPodium } from '@/api/match'
import { managedMatchOf, matchOf } from '../../access'
import type { Call, Operations } from '../../call'
import type { Placing, Played } from '../../data/matches'
import { teamWith } from '../../data/teamMatch'
import { isOwnTeam, knockoutTeam, teamAgainst, teamRanking } from '../../records/match'

/**
 * The value of the type parameter that selects the knockout rounds; a different or absent value
 * selects the groups.
 */
const KNOCKOUT = 2

export function registerTeamResults({ open, signedIn }: Operations) {
  open('GET /vorti/tMatch/result/groupPhotoList', (call): TeamPodium => {
    const activity = matchOf(call)
    const { id: matchId, photo: mainPhoto, placings } = activity.match
    const rankItemDtoList = placings.map((placing): PodiumPlacing => ({
      ...teamOn(activity, placing, call),
      rankName: placing.rankName,
      groupPhoto: placing.photo,
      isInTeam: isOwnTeam(activity, [placing.teamId], call),
    }))
    return { matchId, mainPhoto, rankItemDtoList }
  })

  signedIn('POST /vorti/tMatch/result/updateGroupPhoto', (call): void => {
    const { match } = managedMatchOf(call)
    const { mainPhoto = '', rankItemDtoList = [] } = call.query.record<TeamPodium>()
    match.photo = mainPhoto
    // Photos are matched by position, not by team, so the client must send them in the order of
    // the placings. With three placings and two items sent, the third photo becomes an empty
    // string.
    match.placings.forEach((placing, index) => (placing.photo = rankItemDtoList[index]?.groupPhoto ?? ''))
  })

  open('GET /vorti/tMatch/result/knockoutRankList', (call): KnockoutPlacing[] => {
    const activity = matchOf(call)
    const { placings } = activity.match
    // Several teams may share a place.
    return [...new Set(placings.map(({ rankName }) => rankName))].map((rankName): KnockoutPlacing => {
      const placed = placings.filter((placing) => placing.rankName === rankName)
      return {
        rankName,
        isInTeam: isOwnTeam(
          activity,
          placed.map(({ teamId }) => teamId),
          call,
        ),
        rankItemList: placed.map((placing) => teamOn(activity, placing, call)),
      }
    })
  })

  open('GET /vorti/tMatch/result/groupRankList', (call): GroupStanding[] => {
    const activity = matchOf(call)
    return activity.match.groups.map((group): GroupStanding => ({
      groupName: group.name,
      isInTeam: isOwnTeam(activity, group.members, call),
      teamRankItemDtoList: teamRanking(activity, group, call),
    }))
  })

  open('GET /vorti/tMatch/result/againstList', (call): TeamAgainst[] => {
    const activity = matchOf(call)
    const { groups, rounds } = activity.match
    const team = call.query.number('teamId')
    // Each side is itself a list of team ids, hence the flattening before the search. Without a
    // teamId all pairings stay in.
    return (call.query.number('type') === KNOCKOUT ? rounds : groups)
      .flatMap(({ againsts }) => againsts)
      .filter(({ sides }) => team === undefined || sides.flat().includes(team))
      .map((against) => teamAgainst(activity, against, call))
  })
}

function teamOn(activity: Played, { teamId }: Placing, call: Call): Pick<PodiumPlacing, 'teamName' | 'avatarList'> {
  // A placing whose team is no longer found still gets a row, with an empty name and no avatars.
  const team = teamWith(activity.match, teamId)
  const { teamName = '', avatarList = [] } = team ? knockoutTeam(activity, team, call) : {}
  return { teamName, avatarList }
}
