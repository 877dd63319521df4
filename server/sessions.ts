/** Who is signed in. The tokens "user-1", "user-2" ... stand for the seeded users until they sign out. */
export class Sessions {
  private readonly users = new Map<string, number>()
  private issued = 0

  constructor(userIds: number[]) {
    for (const id of userIds) this.users.set(`user-${id}`, id)
  }

  issue(userId: number) {
    const token = `user-${userId}-${++this.issued}`
    this.users.set(token, userId)
    return token
  }

  revoke(token: string) {
    this.users.delete(token)
  }

  /** Signs a user out everywhere. */
  revokeAll(userId: number) {
    for (const [token, id] of this.users) if (id === userId) this.users.delete(token)
  }

  userId(token: string) {
    return this.users.get(token)
  }
}
