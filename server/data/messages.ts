import { MINUTE } from '../time'

/** A text message that the platform sent. */
export interface Message {
  phone: string
  text: string
  time: number
}

const CODE = '123456'
const MINUTES = 5

/** The text messages, latest last, and the codes in them that nobody has used yet. */
export class Messages {
  readonly list: Message[] = []
  private readonly codes = new Map<string, { code: string; end: number }>()

  constructor(private readonly now: () => number) {}

  send(phone: string, text: string) {
    this.list.push({ phone, text: `【朗跃】${text}`, time: this.now() })
  }

  sendCode(phone: string) {
    this.codes.set(phone, { code: CODE, end: this.now() + MINUTES * MINUTE })
    this.send(phone, `验证码 ${CODE}，${MINUTES} 分钟内有效。`)
    if (!process.env.VITEST) console.info(`text message to ${phone}: code ${CODE}`)
  }

  /** A code is good once. */
  takeCode(phone: string, code: string) {
    const sent = this.codes.get(phone)
    return sent?.code === code && this.now() < sent.end && this.codes.delete(phone)
  }
}
