/*
 * Asks the Permissions plugin about one permission and turns its yes or no into 1 or 0; in a
 * browser the simulated phone answers.
 */
import { registerPlugin } from '@capacitor/core'
import { simulatedPhone } from './simulatedPhone'

type PermissionName =
  | 'CALL_PHONE'
  | 'ACCESS_FINE_LOCATION'
  | 'CAMERA'
  | 'CAMERA_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE'
  | 'RECORD_AUDIO'

interface PermissionsPlugin {
  check: (permission: { name: PermissionName }) => Promise<{ isGranted: boolean }>
}

const permissions = registerPlugin<PermissionsPlugin>('Permissions', {
  web: {
    // Only an explicit false denies: a permission that the simulated phone does not list counts as
    // granted.
    check: async ({ name }) => ({ isGranted: simulatedPhone().permissions?.[name] !== false }),
  } satisfies PermissionsPlugin,
})

export const GRANTED = 1

/** Whether the user granted the permission: `GRANTED`, else 0. */
export async function checkPermission(name: PermissionName): Promise<0 | typeof GRANTED> {
  const { isGranted } = await permissions.check({ name })
  return isGranted ? GRANTED : 0
}
