import { showToast } from '@/common/util'
import { checkPermission, GRANTED } from '@/platform/permission'

const REFUSAL = '禁止该权限，此功能不可使用，可自行前往设置'
/** Where forms ask for a picture. */
export const NO_PICTURES = '禁止该权限，您将无法使用此功能，可自行前往设置'

/** `GRANTED` when the user granted the permission; else he is told so. `refusal` is the page's own wording. */
export async function premissionCheck(name: Parameters<typeof checkPermission>[0], refusal = REFUSAL) {
  const answer = await checkPermission(name)
  if (answer !== GRANTED) void showToast(refusal)
  return answer
}
