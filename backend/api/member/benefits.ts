import { yuan } from '@/common/base-core/number'
import type { Benefit } from '@/qv/mineVip/wire'
import { doubledFrom } from '../../model/offers/vGoldBalance'
import { memberSign } from '../../pictures/member'

/** What the levels bring beside coupons. */
export const benefits: Benefit[] = [
  {
    benefitCode: 'VGOLD',
    name: 'V金累计',
    hint: '每1元得1V金',
    icon: memberSign('vGold'),
    rules: `点餐每消费1元，餐品送达或取走后得1V金。\n单笔满${yuan(doubledFrom)}元，V金翻倍。\nV金可以抵扣餐费，也可以兑换优惠券。`,
    fromLevel: 1,
  },
  {
    benefitCode: 'BIRTHDAY',
    name: '生日礼',
    hint: '满150减50',
    icon: memberSign('birthday'),
    rules: '填写生日后，生日当月可以领取满150元减50元券一张。\n生日填写后不能修改。',
    fromLevel: 1,
  },
  {
    benefitGroupCode: 'RISE',
    name: '升级礼',
    hint: '每升一级送一次',
    icon: memberSign('upgrade'),
    rules: '每升一级，可以在等级页领取一次升级礼。\n领取后30天内有效，每人限领一次。',
    fromLevel: 2,
  },
  {
    benefitCode: 'SERVICE',
    name: '专属客服',
    hint: '优先接入',
    icon: memberSign('service'),
    rules: '白金会员和黑金会员联系客服时优先接入。\n服务时间为每天9:00至22:00。',
    fromLevel: 3,
  },
  {
    benefitCode: 'DELIVERY',
    name: '免外送费',
    hint: '每月1次',
    icon: memberSign('delivery'),
    rules: '黑金会员每月可领一张免外送费券。\n仅限外送订单使用，每单限用一张。',
    fromLevel: 4,
  },
  {
    benefitCode: 'WEEK',
    name: '周周领券',
    hint: '每周3张',
    icon: memberSign('coupon'),
    rules: '每位会员每周可以领取一次聚餐券包，每周一更新。\n领取后7天内有效。',
    fromLevel: 1,
  },
  {
    benefitCode: 'EXCHANGE',
    name: 'V金兑换',
    hint: '100V金起',
    icon: memberSign('gift'),
    rules: '用V金兑换优惠券，兑换后30天内有效。\n兑换的优惠券不能退回V金。',
    fromLevel: 1,
  },
  {
    benefitCode: 'EVENING',
    name: '晚间抢券',
    hint: '每日20:00',
    icon: memberSign('calendar'),
    rules: '每天20:00开抢，领取后2天内有效。\n白金会员和黑金会员可以参加。',
    fromLevel: 3,
  },
]

/** What is claimed for a benefit, by the codes of both. */
export const benefitCampaigns: Record<string, string[] | undefined> = {
  BIRTHDAY: ['BIRTHDAY'],
  RISE: ['SILVERFEAST', 'PLATINUMFEAST', 'BLACKRISE'],
  DELIVERY: ['BLACK'],
  WEEK: ['WEEKLY'],
  EXCHANGE: ['GOLD1', 'GOLD2', 'GOLD3', 'GOLD4'],
  EVENING: ['PLATINUMDAY', 'BLACKNIGHT'],
}
