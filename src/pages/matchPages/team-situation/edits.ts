import type { MemberScoreRow } from '@/api/match'
import type { Id } from '@/common/request'
import type { StatisticsField } from '../statistics'

/** What the user did to a value: typed another one, tapped "+1", or both in this order. */
export interface Change {
  /** `before` is what the server held by then, as far as he knew. */
  typed?: { text: string; before: number }
  added: number
}

/** A value that the server does not have yet. */
export interface Edit {
  teamId: Id
  memberId: Id
  field: StatisticsField
  waiting?: Change
  /** On its way or without a reply: it has taken effect once the server holds another value than `before`. */
  sent?: { change: Change; before: number }
  /** Not while the user is still typing. */
  isDue: boolean
  isFailed: boolean
}

export const valueOf = (row: MemberScoreRow, field: StatisticsField) => Number(row[field] ?? 0)

export const sumOf = (rows: MemberScoreRow[], field: StatisticsField) =>
  rows.reduce((sum, row) => sum + valueOf(row, field), 0)

export const applied = (value: number, change?: Change) =>
  change ? (change.typed ? Number(change.typed.text) : value) + change.added : value

/** Both in one: what was typed last holds, and what was added since. */
export const joined = (first: Change, next: Change = { added: 0 }): Change =>
  next.typed ? next : { typed: first.typed, added: first.added + next.added }
