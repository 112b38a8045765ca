import type { Member } from './members'
import { Refusal } from './Refusal'
import { dateOf } from './signIns'
import type { SmsCodes } from './smsCodes'

/** What a member has proved to be. */
export type Identity = 'student' | 'newStudent' | 'teacher' | 'retired'

/** A campus address makes its owner a student for so many months. */
const campusMonths = 3
const codesPerDay = 10
const triesPerCode = 3

const campusAddress = /^[^\s@]+@[^\s@]+\.edu\.cn$/i

function monthsLater(time: number, months: number): number {
  const date = new Date(time)
  date.setUTCMonth(date.getUTCMonth() + months)
  return date.getTime()
}

interface SentCode {
  day: number
  /** How many codes went out on that day. */
  count: number
}

/** Who has proved to be a student, a teacher or retired, and until when that holds. */
export class Identities {
  private readonly proved = new Map<Member, Map<Identity, number>>()
  /** Each campus address with the member whom it made a student. */
  private readonly addresses = new Map<string, Member>()
  private readonly codes = new Map<Member, SentCode>()
  /** How often a wrong code came for an address since the last one went out. */
  private readonly wrongCodes = new Map<string, number>()
  /** In which campaign members verify who come from a source. */
  readonly campaignsBySource = new Map<string, string>()

  constructor(
    private readonly now: () => number,
    private readonly smsCodes: SmsCodes,
  ) {}

  /** Without an end it holds for good. */
  prove(member: Member, identity: Identity, until = Number.POSITIVE_INFINITY) {
    const held = this.proved.get(member) ?? new Map<Identity, number>()
    this.proved.set(member, held.set(identity, until))
  }

  of(member: Member): Identity[] {
    const held = [...(this.proved.get(member) ?? [])]
    return held.filter(([, until]) => until > this.now()).map(([identity]) => identity)
  }

  is(member: Member, ...identities: Identity[]): boolean {
    return this.of(member).some((identity) => identities.includes(identity))
  }

  /** What the brand gives to students it gives to new ones and to their teachers too. */
  belongsToCampus(member: Member): boolean {
    return this.is(member, 'student', 'newStudent', 'teacher')
  }

  hasAddress(member: Member): boolean {
    return [...this.addresses.values()].includes(member)
  }

  private check(member: Member, email: string) {
    if (!campusAddress.test(email)) throw new Refusal('400701', '仅支持.edu.cn为后缀邮箱')
    if (this.hasAddress(member)) throw new Refusal('400706', '您已绑定过邮箱')
    if (this.addresses.has(email.toLowerCase())) throw new Refusal('400705', '该邮箱已绑定过其他账号')
  }

  /** Sends a code to a campus address that nobody has used. */
  sendCode(member: Member, email: string, send: (email: string) => unknown) {
    this.check(member, email)
    const day = dateOf(this.now())
    const before = this.codes.get(member)
    const count = before?.day === day ? before.count : 0
    if (count >= codesPerDay) throw new Refusal('400710', '今日验证次数超过上限')
    this.codes.set(member, { day, count: count + 1 })
    this.wrongCodes.delete(email)
    send(email)
  }

  /** Whoever has the code owns the address. */
  acceptCode(member: Member, email: string, code: unknown) {
    this.check(member, email)
    if (!this.smsCodes.isHeld(email)) throw new Refusal('400704', '验证码已过期')
    const wrong = this.wrongCodes.get(email) ?? 0
    if (wrong >= triesPerCode || !this.smsCodes.accept(email, code)) {
      this.wrongCodes.set(email, wrong + 1)
      throw new Refusal('400715', '验证码有误')
    }
    this.addAddress(member, email)
  }

  addAddress(member: Member, email: string) {
    this.addresses.set(email.toLowerCase(), member)
    this.prove(member, 'newStudent', monthsLater(this.now(), campusMonths))
  }
}
