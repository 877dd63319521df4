/*
 * Shows the outcome of a group match as awards, as a score board and as codes that lead to its
 * pages. Awards and score board use the same ranking, worked out per group at each request, the
 * awards cut after the third row. Photos are the only thing written here, and they return by
 * position, in the group order that the awards list gave.
 */
import type { AwardGroup, GroupScoreBoard, MatchAwards } from '@/api/match'
import { managedMatchOf, matchOf } from '../../access'
import { pageCode } from '../../assets'
import type { Operations } from '../../call'
import { playerRanking } from '../../records/match'

const ON_PODIUM = 3

export function registerRotationResults({ open, signedIn }: Operations) {
  open('GET /vorti/match/awardsList', (call): MatchAwards => {
    const activity = matchOf(call)
    const { id, groups, photo } = activity.match
    return {
      matchId: id,
      groupPhoto: photo,
      groupInfoList: groups.map((group): AwardGroup => ({
        groupName: group.name,
        memberInfoList: playerRanking(activity, group, call).slice(0, ON_PODIUM),
        groupPhoto: group.photo,
      })),
    }
  })

  // No match is named beside it: the record says which one it is of.
  signedIn('POST /vorti/match/updatePhoto', (call): void => {
    const { match } = managedMatchOf(call)
    // The defaults make a record without these fields clear the photos instead of failing.
    const { groupPhoto = '', groupInfoList = [] } = call.query.record<MatchAwards>()
    match.photo = groupPhoto
    // Groups are paired by index, not by id or name, so the list must keep its order. A group
    // without a counterpart loses its photo.
    match.groups.forEach((group, index) => (group.photo = groupInfoList[index]?.groupPhoto ?? ''))
  })

  open('GET /vorti/match/scoreBoard', (call): GroupScoreBoard[] => {
    const activity = matchOf(call)
    // Unlike the awards, this keeps the whole ranking of each group.
    return activity.match.groups.map((group): GroupScoreBoard => ({
      groupName: group.name,
      rankList: playerRanking(activity, group, call),
    }))
  })

  open('GET /vorti/match/matchResult', (call): { qrcode: string } => {
    const { id } = matchOf(call).match
    // The scene is the tab and the match id with a comma between: tab 2 of match 15 gives 2,15.
    // Without a tab it starts with 0.
    return { qrcode: pageCode(`pages/matchPages/end-match?scene=${call.query.number('currentTab') ?? 0},${id}`) }
  })

  open('GET /vorti/match/matchGroupQrcode', (call): { qrcode: string } => ({
    qrcode: pageCode(`pages/matchPages/group-details?scene=${matchOf(call).match.id}`),
  }))
}
