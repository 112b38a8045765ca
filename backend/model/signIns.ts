import { day, hour } from '@/common/base-core/utilities/durations'
import { type LatLng, metresBetween } from '@/platform/geo'
import type { Chain } from './chain'
import type { Member } from './members'
import { issue } from './offers/issue'
import type { Lottery } from './offers/lottery/lotteries'
import { Refusal } from './Refusal'
import { findStore, isOpenAt, nearestStores } from './storeRules'
import type { Store } from './stores'

export interface SignIn {
  at: number
  /** Which of the seven days it was. */
  number: number
  /** At a store: which one. Such a sign-in has no number and belongs to no row of days. */
  storeCode?: string
}

export type SignReward = { gold: number } | { activityId: string } | { lotteryId: string }

export const signLottery = 'SIGN7'

/** What each of seven days in a row brings. */
export const dayRewards: SignReward[] = [
  { gold: 5 },
  { gold: 10 },
  { activityId: 'G1005' },
  { gold: 15 },
  { gold: 20 },
  { activityId: 'G1001' },
  { lotteryId: signLottery },
]

export const storeReward = { activityId: 'W1016' }

/** Metres from the door within which somebody is at the store, and within which a store is worth naming. */
const range = 500
const reach = 5000

/** The chain's stores all keep Chinese time. */
export const dateOf = (time: number) => Math.floor((time + 8 * hour) / day)

const daily = ({ signIns = [] }: Member) => signIns.filter(({ storeCode }) => !storeCode)

const isSignedOn = (signIns: SignIn[], date: number) => signIns.some(({ at }) => dateOf(at) === date)

export const isSignedToday = (chain: Chain, member: Member) => isSignedOn(daily(member), dateOf(chain.now()))

/** Which of the seven days today is. A day left out begins them anew, and so does the day after the seventh. */
export function todaysNumber(chain: Chain, member: Member): number {
  const today = dateOf(chain.now())
  const last = daily(member).at(-1)
  if (!last || dateOf(last.at) < today - 1) return 1
  return dateOf(last.at) === today ? last.number : (last.number % dayRewards.length) + 1
}

/** Answers what the day has brought; nothing when the member has signed in today already. */
export function signIn(chain: Chain, member: Member): SignReward | undefined {
  if (isSignedToday(chain, member)) return
  const number = todaysNumber(chain, member)
  const reward = dayRewards[number - 1]
  const at = chain.now()
  member.signIns = [...(member.signIns ?? []), { at, number }]
  if ('gold' in reward) member.points += reward.gold
  if ('activityId' in reward) issue(member, reward.activityId, at, { claimedAt: at })
  return reward
}

/** A draw for every seventh day. One that was not taken is kept. */
export function signLotteryOf(chain: Chain): Lottery {
  const use = JSON.stringify({ text: '去使用', url: 'qvapplinkurl://self/QV_Mube_1/@/qv/cardBag/home' })
  const picture = (image: string) => ({ image, prizeSmallImage: image })
  return {
    id: signLottery,
    chances(member) {
      const today = dateOf(chain.now())
      const earned = daily(member).filter(({ number }) => number === dayRewards.length).length
      const before = chain.lotteries
        .wonBy(member, signLottery)
        .filter(({ drawnAt }) => dateOf(drawnAt) < today)
      return earned - before.length
    },
    prizes: [
      {
        id: 'S1',
        name: '满149减30元券',
        ...picture('/pictures/coupon/amount.svg'),
        activityId: 'G1004',
        typeCode: 'Coupon',
        couponExtandInfo: { discountPrice: '¥30', limitationDesc: '满149元可用' },
        prizeButtonJson: use,
        weight: 2,
      },
      {
        id: 'S2',
        name: '盐酥鸡米花兑换券',
        ...picture('/pictures/coupon/package.svg'),
        activityId: 'V1002',
        typeCode: 'Coupon',
        couponExtandInfo: { discountPrice: '免费兑换', limitationDesc: '任意消费可用' },
        prizeButtonJson: use,
        weight: 3,
      },
    ],
  }
}

interface Nearness {
  store: Store
  distance: number
  isInRange: boolean
}

export function nearStore(chain: Chain, position: LatLng): Nearness | undefined {
  const store = nearestStores(chain, position).find(({ state }) => state === 'open')
  if (!store) return
  const distance = Math.round(metresBetween(store, position))
  return distance <= reach ? { store, distance, isInRange: distance <= range } : undefined
}

export const isSignedAtStoreToday = (chain: Chain, { signIns = [] }: Member) =>
  isSignedOn(
    signIns.filter(({ storeCode }) => storeCode),
    dateOf(chain.now()),
  )

/** Once a day, at one store. Asked again, it brings nothing more. */
export function signInAtStore(chain: Chain, member: Member, position: LatLng, storeCode: unknown): boolean {
  if (isSignedAtStoreToday(chain, member)) return false
  const store = findStore(chain, storeCode)
  // A position that is none has no distance either.
  if (!store || !(metresBetween(store, position) <= range))
    throw new Refusal('530031', '你离餐厅太远了，到店再签到吧')
  const at = chain.now()
  if (!isOpenAt(store, at)) throw new Refusal('530032', '餐厅休息中，营业时再来吧')
  member.signIns = [...(member.signIns ?? []), { at, number: 0, storeCode: store.code }]
  issue(member, storeReward.activityId, at, { claimedAt: at })
  return true
}
