/**
 * Keeps search words in one list for everybody, newest at the front, which reading and clearing
 * narrow by user and type.
 */
const KEPT = 10

/** The words that users searched for: `type` 1 activities, 2 venues. */
export class SearchHistory {
  private words: { userId: number; type: number; keyWord: string }[] = []

  add(userId: number | undefined, type: number, keyWord: string) {
    if (userId === undefined || !keyWord) return
    // Dropping the same word first moves a repeated search to the front instead of listing it
    // twice.
    this.words = this.words.filter((one) => !(one.userId === userId && one.type === type && one.keyWord === keyWord))
    this.words.unshift({ userId, type, keyWord })
  }

  /** Latest first. */
  list(userId: number, type: number) {
    const own = this.words.filter((one) => one.userId === userId && one.type === type)
    // The limit applies on reading; older words stay stored.
    return own.slice(0, KEPT).map(({ keyWord }) => ({ keyWord }))
  }

  clear(userId: number, type: number) {
    this.words = this.words.filter((one) => one.userId !== userId || one.type !== type)
  }
}
