import type { Operations } from '../call'
import { registerUser } from './user'

const GROUPS = [registerUser]

export function registerOperations(operations: Operations) {
  for (const register of GROUPS) register(operations)
}
