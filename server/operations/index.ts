import type { Operations } from '../call'
import { registerAccounts } from './accounts'
import { registerApp } from './app'
import { registerMe } from './me'
import { registerSecurity } from './security'
import { registerUser } from './user'

const GROUPS = [registerApp, registerUser, registerAccounts, registerSecurity, registerMe]

export function registerOperations(operations: Operations) {
  for (const register of GROUPS) register(operations)
}
