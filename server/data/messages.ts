/** A text message that the platform sent. */
export interface Message {
  phone: string
  text: string
  time: number
}

const CODE = '123456'

/** The text messages, latest last, and the codes in them that nobody has used yet. */
export class Messages {
  readonly list: Message[] = []
  private readonly codes = new Map<string, string>()

  constructor(private readonly now: () => number) {}

  send(phone: string, text: string) {
    this.list.push({ phone, text: `【朗跃】${text}`, time: this.now() })
  }

  sendCode(phone: string) {
    this.codes.set(phone, CODE)
    this.send(phone, `验证码 ${CODE}，5 分钟内有效。`)
    if (!process.env.VITEST) console.info(`text message to ${phone}: code ${CODE}`)
  }

  /** A code is good once. */
  takeCode(phone: string, code: string) {
    return this.codes.get(phone) === code && this.codes.delete(phone)
  }
}
