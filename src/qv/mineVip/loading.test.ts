/*
 * Runs the loaders against the real member home state, while the service, the login and the
 * storage are replaced by plain holders. A test sets what the service answers, calls a loader and
 * looks at the state it leaves. The holders and the customer's part of the state start afresh
 * before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { HostUser } from '@/platform/host/contract'
import { levelLoginStateAction, loadHomeGrid, loadLevelState, loadMineHome } from './loading'
import { couponsSeen, mineHome, nobody, setMineHome } from './state'
import type { VipConfig } from './wire'

/**
 * `vi.mock` is lifted above the imports, so what its factories use has to be lifted too.
 */
const { answers, stored, customer } = vi.hoisted(() => ({
  answers: new Map<string, unknown>(),
  stored: new Map<string, unknown>(),
  customer: { current: null as object | null },
}))

// A key without an answer gives undefined, which the loaders take for a failure.
vi.mock('./vipDataService', () => ({
  vipDataService: { find: async ({ key }: { key: string }) => answers.get(key) },
}))
vi.mock('./loadVipCommonConfig', () => ({ loadVipCommonConfig: async () => ({}) }))
vi.mock('@/common/auth/baseAuth', () => ({ baseAuth: { getUser: async () => customer.current } }))
vi.mock('@/common/base-core/storage', () => ({
  storage: {
    getStorage: async (key: string) => stored.get(key) ?? null,
    // The owner of the coupon number is written as JSON text but compared as a plain code, so
    // texts are parsed here.
    setStorage: async (key: string, value: unknown) => {
      stored.set(key, typeof value === 'string' ? JSON.parse(value) : value)
    },
  },
}))

const userOf = (userCode: string) => ({ token: userCode, su: { userCode } }) as HostUser
const [one, other] = [userOf('one'), userOf('other')]
const level = (userLevel: number, lastLevel = userLevel) => ({ userLevel, lastLevel, score: {} })

beforeEach(() => {
  customer.current = one
  answers.clear()
  stored.clear()
  setMineHome({ ...nobody, user: one })
})

test('a change of level is told once, and only to the member whose level it is', async () => {
  answers.set('getLevel', level(1))
  await loadLevelState(one, {})
  expect(mineHome().showUpgrade).toBe(false)
  answers.set('getLevel', level(2, 1))
  await loadLevelState(one, {})
  expect(mineHome().showUpgrade).toBe(true)
  // Loading only ever raises the flag, so it is lowered by hand to see that level 2, now stored,
  // does not raise it again.
  setMineHome({ showUpgrade: false })
  await loadLevelState(one, {})
  expect(mineHome().showUpgrade).toBe(false)

  setMineHome({ ...nobody, user: other })
  answers.set('getLevel', level(4))
  await loadLevelState(other, {})
  expect(mineHome()).toMatchObject({ showUpgrade: false, levelState: { level: 4 } })
})

test('a level that cannot be loaded stays the last one known of this member, or is none', async () => {
  answers.set('getLevel', level(3))
  await loadLevelState(one, {})
  answers.clear()
  await loadLevelState(one, {})
  expect(mineHome().levelState.level).toBe(3)
  // Empties the state, so that level 3 can only come from the storage.
  setMineHome({ ...nobody, user: one })
  await loadLevelState(one, {})
  expect(mineHome()).toMatchObject({ isLevelFailed: true, levelState: { level: 3 } })

  // The login must match the user asked for, or the failure would load the whole home instead.
  customer.current = other
  setMineHome({ ...nobody, user: other })
  await loadLevelState(other, {})
  expect(mineHome()).toMatchObject({ isLevelFailed: true, levelState: { level: 0 } })
  expect(stored.get('QV_MEMBER_LEVEL')).toMatchObject({ level: 3, userCode: 'one' })
})

test('benefits that fail do not cost the level, and the next customer sees nothing of it', async () => {
  answers.set('getLevel', level(2))
  await levelLoginStateAction(one)
  expect(mineHome().levelState.level).toBe(2)
  customer.current = null
  await loadMineHome()
  expect(mineHome()).toMatchObject({ user: null, levelState: { level: 0 } })
})

test('the wallet has a dot from more coupons than at the last look until it is opened', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const config: VipConfig = {
    gridVip: [
      { title: '券', pic: '', extraValue: '{"type":"coupon"}' },
      { title: '卡', pic: '', extraValue: '{"type":"prime"}' },
      { title: '坏', pic: '', extraValue: '{' },
    ],
  }
  async function hasDot(user: HostUser, totalCount: number) {
    answers.set('getCardNum', { totalCount })
    setMineHome({ user })
    await loadHomeGrid(config, user)
    return Boolean(mineHome().grid[0].qvMineVipGridShowDot)
  }
  // With nothing stored, 5 coupons are news. The second 5 is not, but the dot already in the grid
  // is carried over.
  expect([await hasDot(one, 5), await hasDot(one, 5)]).toEqual([true, true])
  couponsSeen()
  expect([await hasDot(one, 5), await hasDot(one, 7)]).toEqual([false, true])
  couponsSeen()
  // 8 is more than the stored 7, but the wallet was opened since the last load, so it is only
  // stored. That load also forgets the visit, so 9 brings the dot.
  expect([await hasDot(one, 8), await hasDot(one, 9)]).toEqual([false, true])
  couponsSeen()
  // 3 is less than the stored 9, but that number belongs to another member.
  expect(await hasDot(other, 3)).toBe(true)
  couponsSeen()
  expect(await hasDot(other, 0)).toBe(false)
  expect(mineHome().grid.map((entry) => entry.qvMineVipGridShowPrime)).toEqual([undefined, true, undefined])
})
