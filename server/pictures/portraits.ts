import { bust, face } from './faces'
import { iconAt } from './icons'
import { FAINT, type Pictures, TEAL } from './kit'
import { disc, inCircle, rect, svg } from './svg'

/** A man or a woman to choose; the chosen one has colour. */
const choice = (person: string, isChosen: boolean, ground: string) => () =>
  svg(
    [240, 240],
    disc(120, 120, 112, isChosen ? ground : '#f0f0f0') +
      `<g opacity="${isChosen ? 1 : 0.45}">${inCircle(120, 120, 112, bust(person, 120, 240, 220))}</g>` +
      disc(120, 120, 114, 'none', `stroke="${isChosen ? TEAL : FAINT}" stroke-width="6"`),
  )

/** People that the app itself shows. */
export const PORTRAITS: Pictures = {
  'default-avatar': () => face('man-default'),
  'me/my-info': () => face('woman-default'),
  'app/login/avatar0': () => face('woman-login'),
  'app/login/avatar1': () => face('man-login-1'),
  'app/login/avatar2': () => face('woman-login-2'),
  'app/login/avatar3': () => face('man-login-3'),
  'me/man': choice('man-choice', false, '#cfe6fd'),
  'me/man-act': choice('man-choice', true, '#cfe6fd'),
  'me/woman': choice('woman-choice', false, '#ffd6e0'),
  'me/woman-act': choice('woman-choice', true, '#ffd6e0'),
  'me/add': () => svg([160, 160], rect(0, 0, 160, 160, '#f5f5f5', 24) + iconAt('plus', '#b5b5b5', 48, 48, 64)),
  'active_detail/add_log': () =>
    svg([160, 160], rect(0, 0, 160, 160, '#f5f5f5', 24) + iconAt('camera-plus', '#b5b5b5', 44, 44, 72)),
}
