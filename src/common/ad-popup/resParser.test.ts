import { beforeEach, expect, test, vi } from 'vitest'
import type { User } from '@/common/auth/users'
import { storageService } from '@/common/base-core/hostServices'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import { Api } from '@/qv/Interconnection/Api'
import { adApi } from './AdApi'
import type { AdRecord } from './ad'
import type { AdKinds } from './adFiles'
import { resParser } from './resParser'

const ad = (id: string, more?: Partial<AdRecord>): AdRecord => ({
  id,
  positionType: 'POP',
  componentType: 'image',
  path: `/${id}.png`,
  ...more,
})
const set = (...list: AdRecord[]) => ({ counDef: list })

let kept: string | null
beforeEach(() => {
  kept = null
  vi.mocked(storageService!.readProperty).mockImplementation(async () => kept)
  vi.mocked(storageService!.persistProperty).mockImplementation(async (_key, text) => {
    kept = text
  })
  vi.spyOn(adApi, 'fetchAbAd').mockResolvedValue({})
  vi.spyOn(adApi, 'fetchMpsPersonalAd').mockResolvedValue({ body: [ad('people')] })
  vi.spyOn(adApi, 'appAd5').mockResolvedValue({ body: { popAdForPeople: [ad('members')] } })
  vi.spyOn(adApi, 'userCouonCode').mockResolvedValue({
    data: { remote: { availableCouponInfos: [{ activityId: 'C1' }] } },
  })
  vi.spyOn(adApi, 'checkCoupon').mockResolvedValue({ geted: false, isWx: false })
  vi.spyOn(lotteryApi, 'checkLottery').mockResolvedValue({ isAllowed: true } as never)
  vi.spyOn(Api, 'fetchSwitchForAI').mockResolvedValue(true)
  vi.spyOn(adApi, 'fetchAdForAI').mockResolvedValue({
    body: { list: [{ items: [ad('ai')] }], bucketId: 'b', uniqueId: 'u' },
  })
})

const member: User = { token: 'T' }
const find = (kinds: AdKinds, userInfo?: User, more?: object) =>
  resParser({ channel: 'menu', allowedComponentTypes: ['image', 'register'], kinds, userInfo, ...more })

const everything: AdKinds = {
  popAdForLaw: set(ad('law')),
  popAdForNotLoggedIn: set(ad('guest')),
  popAdForPeopleMPS: [{ positionType: 'POP' }],
  popAdForPeople: [{}],
  popAdForCoupon: set(ad('otherCoupon', { couponNo: 'C2' }), ad('coupon', { couponNo: ' C1 ' })),
  popAdForRain: set(ad('rain')),
  popAdForMkt: [{ ...ad('mkt'), marketActiWay: 'draw', marketActiId: 'D1' }],
  popAdForComm: set(ad('comm')),
  popAdForAi: true,
}

/** Each has shown once for good, so that the next one has its turn. */
async function visits(userInfo?: User) {
  const seen: (string | undefined)[] = []
  for (let found = await find(everything, userInfo); found; found = await find(everything, userInfo))
    seen.push(found.id)
  return seen
}

test('the most urgent ad comes first, and each once', async () => {
  expect(await visits(member)).toEqual(['law', 'people', 'members', 'coupon', 'mkt', 'comm', 'ai'])
  expect(await visits()).toEqual(['guest'])
})

test.each<[string, AdKinds, string | undefined]>([
  [
    'the coupons for the city, even none of them',
    { popAdForCoupon: { cityDef: [], ...(everything.popAdForCoupon as object) } },
    undefined,
  ],
  [
    'only the first marketing entry',
    { popAdForMkt: [{ ...ad('m'), marketActiFlag: 1 }, everything.popAdForMkt] },
    undefined,
  ],
  [
    'no ad without a picture',
    { popAdForLaw: set(ad('bare', { path: '' })), popAdForComm: set(ad('comm')) },
    'comm',
  ],
  [
    'no kind that the page cannot draw',
    { popAdForLaw: set(ad('film', { componentType: 'video' })) },
    undefined,
  ],
  [
    'lists of another shape as none',
    { popAdForLaw: 'x', popAdForPeople: {}, popAdForComm: { counDef: [null, ad('comm')] } },
    'comm',
  ],
])('the choice takes %s', async (_case, kinds, id) => {
  expect((await find(kinds, member))?.id).toBe(id)
})

test('the ad of an experiment goes before the common one, unless the page does not take its kind', async () => {
  const offer = (componentType: string) =>
    vi.mocked(adApi.fetchAbAd).mockResolvedValue({
      data: {
        commonAd: {
          popAdForComm_1: { adInfo: ad('ab', { componentType }), abRuleResult: { bigData: 'ad_2' } },
        },
      },
    })
  const kinds = { popAdForComm: set(ad('comm')) }
  offer('video')
  expect((await find(kinds))?.id).toBe('comm')
  offer('default')
  expect(await find(kinds)).toMatchObject({ id: 'ab', componentType: 'image', abVersion: 'ad_2' })
})

test('an ad counts as shown only when it will be, and another one keeps what it has', async () => {
  kept = JSON.stringify({ POP: { old: 32_534_006_400_000 }, NEWS: 'x' })
  const kinds = { popAdForComm: set(ad('old'), ad('comm')) }
  expect(await find(kinds, member, { prepare: () => Promise.reject(new Error('no picture')) })).toBeNull()
  expect(await find(kinds, member, { shouldContinue: () => false })).toBeNull()
  expect((await find(kinds, member))?.id).toBe('comm')
  expect(JSON.parse(kept)).toMatchObject({
    POP: { old: 32_534_006_400_000, comm: { expiration: 32_534_006_400_000 } },
  })
  kept = '[1]'
  expect((await find(kinds, member))?.id).toBe('old')
})

test('a service that fails ends the search, but for the marketing checks', async () => {
  vi.mocked(adApi.checkCoupon).mockRejectedValue(new Error('down'))
  const marketing = [{ ...ad('mkt'), marketActiWay: 'coupon', marketActiId: 'M1' }]
  expect((await find({ popAdForMkt: marketing, popAdForComm: set(ad('comm')) }, member))?.id).toBe('comm')
  vi.mocked(adApi.appAd5).mockRejectedValue(new Error('down'))
  expect(await find({ popAdForPeople: [{}], popAdForComm: set(ad('comm2')) }, member)).toBeNull()
})
