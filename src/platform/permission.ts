import { simulatedPhone } from './simulatedPhone'

export type PermissionName =
  | 'CALL_PHONE'
  | 'ACCESS_FINE_LOCATION'
  | 'CAMERA'
  | 'CAMERA_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE'
  | 'RECORD_AUDIO'

/** 1 when the user granted the permission. */
export async function checkPermission(name: PermissionName): Promise<0 | 1> {
  return simulatedPhone().permissions?.[name] === false ? 0 : 1
}
