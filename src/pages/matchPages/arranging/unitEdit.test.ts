/*
 * Checks how teams typed on the page are merged with those that the server has by now. Each row is
 * merged twice: the second time the server already has the result, which must then stay as it is.
 */
import { expect, test } from 'vitest'
import { startUnitEdit } from './unitEdit'

/** "1ab 2c -d": two teams with their ids and members, and a new one. */
const teamsOf = (text: string) =>
  text
    .split(' ')
    .map(([id, ...members]) => ({ id: id === '-' ? 0 : Number(id), members: members.map((name) => ({ name })) }))

const textOf = (teams: ReturnType<typeof teamsOf>) =>
  teams.map(({ id, members }) => `${id || '-'}${members.map(({ name }) => name).join('')}`).join(' ')

// In the second row the page moves b to team 2 and the server has c in team 1; both moves survive
// as `1ac 2db`.
test.each([
  ['a team that was founded meanwhile stays', '1ab 2c', '1ab 2c', '1ab 2c 3d', '1ab 2c 3d'],
  ['each has moved one', '1ab 2cd', '1a 2cdb', '1abc 2d', '1ac 2db'],
  ['both have moved the same one', '1ab 2c 3d', '1a 2cb 3d', '1a 2c 3db', '1a 2cb 3d'],
  ['both have divided all', '1a', '1a -bc -d', '1a 2bd 3c', '1a -bc -d'],
  ['a team that each has dissolved, and one that is new', '1a 2b 3c', '2b 3c -a', '1a 3cb', '3bc -a'],
])('%s', (_, loaded, typed, now, sent) => {
  const edit = startUnitEdit(teamsOf(loaded), { id: 'id', items: 'members' }, ({ name }: { name: string }) => name)
  expect(textOf(edit(teamsOf(typed), teamsOf(now)))).toBe(sent)
  // Its reply got lost.
  const stored = textOf(teamsOf(sent)).replace('-', '8').replace('-', '9')
  // New teams have the ids 8 and 9 by now, and must not be added again.
  expect(textOf(edit(teamsOf(typed), teamsOf(stored)))).toBe(stored)
})
