import type { SmsCodes } from './smsCodes'

/** Something that reaches a customer outside the app. */
export interface Message {
  kind: 'sms' | 'mail'
  to: string
  text: string
  /** The code that the text holds. */
  code?: string
}

export class Messages {
  /** Whoever brings the messages to the phones. */
  deliver: (message: Message) => void = () => {}

  constructor(private readonly codes: SmsCodes) {}

  /** Sends a code to a phone number, or to a mail address; false when it is none. */
  sendCode(to: unknown, kind: Message['kind'] = 'sms'): boolean {
    const code = this.codes.send(to, kind)?.code
    if (!code) return false
    this.deliver({ kind, to: String(to), code, text: `【Torvanel】验证码 ${code}，5 分钟内有效` })
    return true
  }
}
