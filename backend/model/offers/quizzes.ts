import { randomInt } from 'node:crypto'
import { dayOf, midnightOf } from '@/common/base-core/utilities/clock'
import { hour } from '@/common/base-core/utilities/durations'
import type { QuizState } from '@/qv/quizCampaign/wire'
import type { Chain } from '../chain'
import type { Member } from '../members'
import { Refusal } from '../Refusal'
import type { Coupon } from './couponCatalogue'
import { issue } from './issue'

export interface Quiz {
  id: string
  answers: string[]
  rightAnswer: string
  /** The activities of what the right answer and the lucky number bring. */
  coupon: string
  luckyCoupon: string
  /** Only for members of the chat group. */
  forGroup?: boolean
}

/** What a member has made of a quiz. */
interface Entry {
  answerId: string
  coupon?: Coupon
  /** When the lucky number is published. */
  opensAt: number
  luckyNumber: string
  isTold?: boolean
  guesses: Set<string>
  prize?: Coupon
  /** The guess was right, but all coupons were gone. */
  isInVain?: boolean
}

const tries = 3

/** 23:00 of the day, or at once for who answers later. */
const publishedAt = (now: number) => Math.max(midnightOf(now) + 23 * hour, now)

/** Questions that members answer once; whoever is right may guess the evening's lucky number. */
export class Quizzes {
  private readonly entries = new WeakMap<Member, Map<string, Entry>>()
  /** One for everybody, by quiz and day. */
  private readonly luckyNumbers = new Map<string, string>()

  constructor(
    private readonly chain: Chain,
    private readonly quizzes: readonly Quiz[],
  ) {}

  state(id: unknown, member?: Member): QuizState {
    const quiz = this.find(id)
    if (!member) return {}
    const state: QuizState = { isInCommunity: Boolean(member.inChatGroup) }
    const entry = this.entryOf(quiz, member)
    if (!entry) return state
    const { answerId, coupon, opensAt, guesses, prize, isInVain } = entry
    const answered = { ...state, answerId, rightAnswerId: quiz.rightAnswer, coupon: coupon?.name }
    if (answerId !== quiz.rightAnswer) return answered
    this.publish(member, entry)
    const opensIn = Math.max(opensAt - this.chain.now(), 0)
    return {
      ...answered,
      luckyNumber: {
        isOpen: opensIn === 0,
        opensIn,
        triesLeft: isInVain ? 0 : tries - guesses.size,
        prize: prize?.name,
        prizeActivityId: prize?.activityId,
      },
    }
  }

  answer(id: unknown, member: Member, answerId: unknown): QuizState {
    const quiz = this.find(id)
    if (quiz.forGroup && !member.inChatGroup) return this.state(id, member)
    if (typeof answerId !== 'string' || !quiz.answers.includes(answerId))
      throw new Refusal('5208101', '没有这个答案，请重新选择')
    if (!this.entryOf(quiz, member)) {
      const now = this.chain.now()
      const opensAt = publishedAt(now)
      const entry: Entry = {
        answerId,
        opensAt,
        luckyNumber: this.luckyNumberOf(quiz, opensAt),
        guesses: new Set(),
      }
      if (answerId === quiz.rightAnswer) {
        entry.coupon = this.give(member, quiz.coupon)
        // Nobody waits for it but the customer.
        setTimeout(() => this.publish(member, entry), opensAt - now).unref()
      }
      this.entries.set(member, (this.entries.get(member) ?? new Map()).set(quiz.id, entry))
    }
    return this.state(id, member)
  }

  guess(id: unknown, member: Member, luckyNumber: unknown): QuizState {
    const quiz = this.find(id)
    const entry = this.entryOf(quiz, member)
    if (entry?.answerId !== quiz.rightAnswer) throw new Refusal('5208102', '先答对题目，再来猜幸运数字')
    if (entry.opensAt > this.chain.now()) throw new Refusal('5208103', '23点将公布幸运数字')
    if (typeof luckyNumber !== 'string' || !/^\d$/.test(luckyNumber))
      throw new Refusal('5208104', '请输入0-9数字')
    if (!entry.prize && entry.guesses.size < tries) {
      // The same number again, after an answer that was lost, is the same guess.
      if (luckyNumber !== entry.luckyNumber) entry.guesses.add(luckyNumber)
      else {
        entry.prize = this.give(member, quiz.luckyCoupon)
        entry.isInVain = !entry.prize
        if (entry.isInVain) throw new Refusal('5208105', '猜中啦，可惜优惠券已经领完了')
      }
    }
    return this.state(id, member)
  }

  private find(id: unknown): Quiz {
    const quiz = this.quizzes.find((each) => each.id === id)
    if (!quiz) throw new Refusal('5208100', '活动已经结束了')
    return quiz
  }

  private entryOf = (quiz: Quiz, member: Member) => this.entries.get(member)?.get(quiz.id)

  private give = (member: Member, activityId: string) =>
    this.chain.couponsGone.has(activityId) ? undefined : issue(member, activityId, this.chain.now())

  private luckyNumberOf(quiz: Quiz, publishedAt: number): string {
    const evening = `${quiz.id} ${dayOf(publishedAt)}`
    const known = this.luckyNumbers.get(evening) ?? String(randomInt(10))
    this.luckyNumbers.set(evening, known)
    return known
  }

  /** Each customer who may guess it is told the number once. */
  private publish({ phone }: Member, entry: Entry) {
    if (entry.isTold || entry.opensAt > this.chain.now()) return
    entry.isTold = true
    const text = `【Torvanel】今晚的幸运数字是 ${entry.luckyNumber}，快去活动页输入，赢取好礼`
    this.chain.messages.deliver({ kind: 'sms', to: phone, text })
  }
}
