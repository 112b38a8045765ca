import { randomInt } from 'node:crypto'
import { Refusal } from './Refusal'

const life = 5 * 60_000

const addresses = { sms: /^1\d{10}$/, mail: /^[^\s@]+@[^\s@]+\.[^\s@]+$/ }

/** After so many wrong guesses the code is worth nothing, and no other is sent for as long as it would have lived. */
const mostGuesses = 5

interface SmsCode {
  code: string
  expiresAt: number
  wrongGuesses: number
}

/** The codes sent to phones and mail addresses and not yet used. */
export class SmsCodes {
  private readonly sent = new Map<unknown, SmsCode>()

  constructor(private readonly now: () => number) {}

  /** Sends a code, the same one while it is valid; nothing goes out to what is no address of the kind. */
  send(phone: unknown, kind: keyof typeof addresses = 'sms'): SmsCode | undefined {
    if (typeof phone !== 'string' || !addresses[kind].test(phone)) return
    const held = this.sent.get(phone)
    if (held && held.expiresAt > this.now()) {
      if (held.wrongGuesses >= mostGuesses) throw new Refusal('521003', '验证码输错次数过多，请5分钟后再试')
      return held
    }
    const code = {
      code: String(randomInt(100_000, 1_000_000)),
      expiresAt: this.now() + life,
      wrongGuesses: 0,
    }
    this.sent.set(phone, code)
    return code
  }

  /** Whether a code for this address is still good. */
  isHeld(phone: unknown): boolean {
    const held = this.sent.get(phone)
    return held !== undefined && held.expiresAt > this.now()
  }

  /** Whether this is the phone's code; a code is good for one use. */
  accept(phone: unknown, code: unknown): boolean {
    const held = this.sent.get(phone)
    if (!held || held.expiresAt <= this.now() || held.wrongGuesses >= mostGuesses) return false
    if (held.code === code) return this.sent.delete(phone)
    held.wrongGuesses++
    return false
  }
}
