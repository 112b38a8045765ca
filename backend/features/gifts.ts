/*
 * Offers gifts to new and returning members, and styles the popups that show them. The seed files
 * each offer under a phone number, the memberGifts API works on the same chain, and two JSON files
 * give the popups their pictures. A separate site turns the mall's coupon picture addresses into
 * redirects to the coupon's own icon.
 */
import { day } from '@/common/base-core/utilities/durations'
import type { GiftFile } from '@/common/gift-popups/wire'
import { memberGiftsApi } from '../api/memberGifts'
import { offerRecord } from '../api/ordering/couponRecords'
import type { Feature } from '../feature'
import type { Site } from '../http'
import type { Chain } from '../model/chain'
import { couponOf } from '../model/offers/couponCatalogue'
import { drawMemberGift } from '../pictures/memberGifts'

const looks = (title: string): GiftFile => {
  // These addresses have no origin, so they resolve against the host of the page that uses them.
  const picture = (id: string, words: string) =>
    `/pictures/memberGift/${id}.svg?${new URLSearchParams({ title: words })}`
  return {
    newcomerBg: picture('ground', title),
    giftGetBg: picture('foot', ''),
    giftGetButtonBg: picture('button', '立即领取'),
    notShowStype: '28',
  }
}

/** The mall keeps the pictures of coupons under their activities. */
const couponPictures =
  (chain: Chain): Site =>
  ({ path }) => {
    // For example, /hosts/mall/a/couponimage/L1002_regular.jpg gives L1002. Any other shape gives
    // undefined, and the site then leaves the path alone.
    const activityId = /^\/hosts\/mall\/.*\/couponimage\/(\w+)_regular\.jpg$/.exec(path)?.[1]
    if (!activityId) return
    // A lookup that throws, for the coupon or its record, becomes a 404 for this one picture
    // instead of an error.
    try {
      const { icon = '' } = offerRecord(chain, couponOf(activityId, chain.now()))
      return { status: 302, type: 'text/plain', body: '', headers: { location: icon } }
    } catch {
      return { status: 404, type: 'text/plain', body: '' }
    }
  }

/** Who signs in with one of these becomes a member, and is offered the newcomer's gift. */
export const newcomers = ['13900000101', '13900000102', '13900000103']
/**
 * Unlike the newcomers, this phone is joined by the seed, with a registration 900 days back.
 */
export const returningMember = '13900000104'

const gifts: Feature = {
  apis: (chain) => [memberGiftsApi(chain)],
  sites: (chain) => [couponPictures(chain)],
  painters: { memberGift: drawMemberGift },
  files: () => ({
    'qvapp/jsonConfig/cmsSetting_NewcomerGiftForMini.json': looks('新人礼 任选2张'),
    'qvapp/jsonConfig/cmsSetting_OldcomerGiftForMini.json': looks('好久不见 任选1张'),
  }),
  seed(chain) {
    // Offers go to bare phones, since these people are not members yet. The count of 2 agrees with
    // the words 任选2张 in the popup's title, as 1 does for the returning member.
    for (const phone of newcomers)
      chain.memberGifts.offer(phone, {
        kind: 'newcomer',
        activityIds: ['L1002', 'L1003', 'G1003', 'V1003', 'G1002'],
        count: 2,
      })
    // A level that ends soon.
    Object.assign(chain.members.join(returningMember), {
      registeredAt: chain.now() - 900 * day,
      level: 2,
      levelChange: { from: 1, at: chain.now() - 330 * day },
    })
    chain.memberGifts.offer(returningMember, {
      kind: 'returning',
      activityIds: ['G1001', 'F1002', 'V1002'],
      count: 1,
    })
  },
}

export default gifts
