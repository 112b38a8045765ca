import { midnightOf } from '@/common/base-core/utilities/clock'
import { day } from '@/common/base-core/utilities/durations'
import type { CouponRecord } from '@/qv/cardBag/wire'
import { COUPON_OPERATION, type CouponTerms } from '@/qv/ordering-shared/couponPrice'
import type { Growth } from './growth'
import { walletOffers } from './walletOffers'

/** The coupons that the brand gives out. Amounts are fen. */

/** The dishes of a product coupon, by name: `main` at their own price, and one of each round on its terms. */
export interface Goods extends CouponTerms {
  main?: { dishes: string[]; count: number }
  rounds: string[][]
  /** Is offered while the coupon's one dish is sold out. */
  substitute?: string
  /** Buy one of two dishes, get the same one. */
  bogo?: boolean
}

export interface Coupon {
  code: string
  activityId: string
  name: string
  /** Without it, an amount off the order. A "pointer" takes nothing off: it leads to a class of the menu. */
  kind?: 'amount' | 'product' | 'redPacket' | 'bank' | 'delivery' | 'pointer'
  /** What it takes off; nothing for a gift. */
  value: number
  /** The dishes must be worth this much. */
  from: number
  rule: string
  channels: NonNullable<CouponRecord['couponUsedChannelsList']>
  validFrom: number
  validUntil: number
  goods?: Goods
  /** How often it can be used, if more than once. */
  times?: number
  /** The cart must hold a dish of this class; for a pointer, where it leads. */
  menuClass?: { id: string; name: string }
  weekendsOnly?: boolean
  /** It goes with no other coupon. */
  exclusive?: boolean
  /** An order takes one special price only. */
  specialPrice?: boolean
  /** What a red packet can become when it is expanded, the least first, and whether it has. */
  growsTo?: Growth[]
  grown?: boolean
  /** The tier that it is for. */
  level?: number
  occasion?: 'birthday' | 'upgrade'
  forCardHolders?: boolean
  /** Bought beforehand on another platform, in that platform's order. */
  bought?: { at: string; orderId: string }
  /** When the member claimed it. */
  claimedAt?: number
  /** The campaign that it counts for: the same one from elsewhere uses up nothing there. */
  campaign?: string
  /** The V-gold that the member gave for it. */
  goldPaid?: number
  /** The order that brought it. */
  giftOf?: string
  /** The member will be reminded when it can be used. */
  isReminded?: boolean
  /** When the member has asked for it, before there was enough in the cart. */
  awaitedSince?: number
  /** The cart in which it makes way for a better one; no later cart uses it unasked. */
  madeWayIn?: string
  /** Why it cannot be used for now. */
  frozen?: string
  /** What only the wallet shows or follows. */
  inWallet?: Partial<CouponRecord>
  /** For the gift of an order, which goes when the order is cancelled or refunded. */
  isRecalled?(): boolean
}

export type Offer = Pick<Coupon, 'name' | 'rule'> & Partial<Coupon> & { days: number }

const anywhere = '外送、外带、堂食均可使用'

const amount = (name: string, off: number, from: number, days: number, more?: Partial<Offer>): Offer => ({
  name,
  value: off * 100,
  from: from * 100,
  days,
  rule: anywhere,
  ...more,
})

const dishFor = (name: string, price: number, goods: Goods, more?: Partial<Offer>): Offer => ({
  name,
  kind: 'product',
  days: 30,
  rule: `${anywhere}，加料及升级规格需另付差价`,
  goods: { itemOperateType: COUPON_OPERATION.ADD_FOR, itemPromotionValue: price * 100, ...goods },
  ...more,
})

const freeDelivery = (name: string, days: number, more?: Partial<Offer>) =>
  amount(name, 9, 0, days, { kind: 'delivery', rule: '仅限外送订单使用', channels: ['Delivery'], ...more })

const coffees = ['拿铁', '卡布奇诺']
const pizzas = ['夏威夷风光比萨', '萨拉米香肠比萨', '照烧鸡肉比萨', '田园蔬菜比萨']

const catalogue: Record<string, Offer> = {
  C1001: amount('满100减20元券', 20, 100, 14, { exclusive: true, rule: `${anywhere}，不与其他优惠券同享` }),
  C1002: amount('比萨立减15元券', 15, 60, 7, {
    rule: '限购买任意招牌比萨时使用',
    menuClass: { id: '104', name: '招牌比萨' },
  }),
  C1003: dishFor(
    '免费小食兑换券',
    0,
    { rounds: [['黄金薯条']], substitute: '脆炸洋葱圈' },
    { rule: '任意消费可兑换黄金薯条一份' },
  ),
  C1004: amount('生日专享50元券', 50, 150, 30, { rule: '生日当月领取，限本人使用', occasion: 'birthday' }),
  C1005: freeDelivery('免外送费券', 3),
  C1006: amount('周末满139减28元券', 28, 139, 7, { rule: '周六、周日使用', weekendsOnly: true }),
  C1007: dishFor('买比萨加9元换购小食', 9, {
    main: { dishes: pizzas, count: 1 },
    rounds: [['香辣鸡翅', '芝士薯条', '黄金鱿鱼圈', '盐酥鸡米花', '芝士条']],
  }),
  C1008: dishFor('奶油蘑菇汤9元3次券', 9, { rounds: [['奶油蘑菇汤']] }, { times: 3, days: 1 }),
  C1009: dishFor(
    '提拉米苏兑换券',
    0,
    { rounds: [['提拉米苏']], substitute: '纽约芝士蛋糕' },
    { bought: { at: '团购平台', orderId: 'TG20260601' } },
  ),
  C1010: amount('当季新品尝鲜券', 0, 0, 20, {
    kind: 'pointer',
    rule: '前往当季新品，按菜单优惠价购买',
    menuClass: { id: '101', name: '当季新品' },
  }),
  C1011: dishFor('咖啡买一送一券', 0, { main: { dishes: coffees, count: 1 }, rounds: [coffees], bogo: true }),
  C1012: dishFor('拿铁9元券', 9, { rounds: [['拿铁']] }),

  R1001: amount('膨胀神券', 5, 50, 7, { kind: 'redPacket', growsTo: [{ value: 1200, from: 5000 }] }),
  R1002: amount('神券', 8, 80, 10, { kind: 'redPacket' }),
  B1001: amount('银联满80减6元券', 6, 80, 30, { kind: 'bank', rule: '银行合作优惠，每单限用1张' }),
  B1002: amount('信用卡满150减15元券', 15, 150, 30, { kind: 'bank', rule: '银行合作优惠，每单限用1张' }),

  F1001: amount('满59减8元券', 8, 59, 7),
  F1002: amount('满129减22元券', 22, 129, 7),
  F1003: dishFor(
    '甜品半价券',
    0,
    {
      rounds: [['提拉米苏', '熔岩巧克力蛋糕', '纽约芝士蛋糕', '抹茶千层']],
      itemOperateType: COUPON_OPERATION.PERCENT,
      itemPromotionValue: 50,
    },
    { days: 7 },
  ),
  F1004: dishFor('香辣鸡翅19元特价券', 19, { rounds: [['香辣鸡翅']] }, { specialPrice: true, days: 5 }),
  F1005: amount('白金会员满99减15元券', 15, 99, 30, { level: 3 }),
  F1006: amount('黑金会员满99减25元券', 25, 99, 30, { level: 4 }),
  F1007: freeDelivery('黑金会员免外送费券', 30, { level: 4 }),
  F1008: amount('尊享卡满79减10元券', 10, 79, 30, { forCardHolders: true }),

  G1001: amount('满69减10元券', 10, 69, 7),
  G1002: dishFor('黄金鸡块9元券', 9, { rounds: [['黄金鸡块']] }, { days: 7 }),
  G1003: freeDelivery('免配送费券', 7),
  G1004: amount('满149减30元券', 30, 149, 14),
  G1005: amount('满49减6元券', 6, 49, 14),

  C2001: amount('下单返10元券', 10, 69, 7),
  C2002: amount('下单返25元券', 25, 149, 7),

  '88087d62891520561369': amount('十周年感恩券', 10, 59, 30),

  L1001: amount('会员满49减6元券', 6, 49, 14, { level: 1 }),
  L1002: amount('见面礼满39减9元券', 9, 39, 14, { level: 1 }),
  L1003: dishFor('见面礼薯条券', 0, { rounds: [['黄金薯条']], substitute: '脆炸洋葱圈' }, { level: 1 }),
  L2001: amount('白银会员满79减10元券', 10, 79, 30, { level: 2 }),
  L2002: amount('白银会员满159减30元券', 30, 159, 30, { level: 2 }),
  L2003: dishFor('白银会员鸡翅券', 9, { rounds: [['香辣鸡翅']] }, { level: 2 }),
  L2004: amount('到店礼满49减12元券', 12, 49, 14, { level: 2 }),
  L2005: amount('到店礼满99减30元券', 30, 99, 14, { level: 2 }),
  L3001: amount('升级礼满129减25元券', 25, 129, 30, { level: 3, occasion: 'upgrade' }),
  L3002: dishFor('升级礼甜品券', 0, { rounds: [['提拉米苏']] }, { level: 3, occasion: 'upgrade' }),
  L3003: amount('白金会员满89减20元券', 20, 89, 2, { level: 3 }),
  L4001: amount('黑金会员满199减45元券', 45, 199, 30, { level: 4 }),
  L4002: amount('升级礼满149减35元券', 35, 149, 30, { level: 4, occasion: 'upgrade' }),
  L4003: dishFor('黑金会员提拉米苏券', 0, { rounds: [['提拉米苏']] }, { level: 4 }),
  L4004: dishFor('黑金会员拿铁券', 0, { rounds: [['拿铁']] }, { level: 4 }),
  L4005: amount('黑金会员满99减30元券', 30, 99, 2, { level: 4 }),
  L4006: dishFor('黑金会员例汤券', 0, { rounds: [['奶油蘑菇汤']] }, { level: 4 }),

  V1001: amount('满39减5元券', 5, 39, 30),
  V1002: dishFor('盐酥鸡米花兑换券', 0, { rounds: [['盐酥鸡米花']], substitute: '香煎饺子' }),
  V1003: dishFor(
    '指定比萨减30元券',
    0,
    { rounds: [pizzas], itemOperateType: COUPON_OPERATION.REDUCE, itemPromotionValue: 3000 },
    { rule: `限${pizzas.join('、')}，${anywhere}` },
  ),
  V1004: dishFor('西冷牛排59元特价券', 59, { rounds: [['西冷牛排']] }, { specialPrice: true, level: 4 }),

  S1001: amount('扫码满59减15元券', 15, 59, 7),
  S1002: dishFor('扫码薯条免费券', 0, { rounds: [['黄金薯条']], substitute: '脆炸洋葱圈' }, { days: 7 }),
  S1003: freeDelivery('扫码免外送费券', 7),
  S1004: amount('附近餐厅满79减20元券', 20, 79, 7),
  S1005: amount('口令满69减18元券', 18, 69, 7),
  S1006: amount('社群满49减10元券', 10, 49, 7),
  S1007: amount('学生满39减9元券', 9, 39, 30),
  S1008: amount('每周满89减22元券', 22, 89, 7),
  S1009: amount('下午茶满39减8元券', 8, 39, 3),
  S1010: amount('到店打卡满99减25元券', 25, 99, 7),

  P1001: amount('下单有礼满59减12元券', 12, 59, 14),
  P1002: amount('下单有礼满99减22元券', 22, 99, 14),
  P1003: dishFor('下单有礼薯条券', 0, { rounds: [['黄金薯条']], substitute: '脆炸洋葱圈' }, { days: 14 }),

  H1001: amount('粉丝满69减16元券', 16, 69, 14),
  H1002: dishFor('粉丝薯条免费券', 0, { rounds: [['黄金薯条']], substitute: '脆炸洋葱圈' }, { days: 14 }),
  H1003: freeDelivery('粉丝免外送费券', 14),
  H1004: amount('学生满49减15元券', 15, 49, 30),
  H1005: amount('退休会员满59减18元券', 18, 59, 30),
  H1006: amount('上海粉丝满99减26元券', 26, 99, 14),
  H1007: amount('杭州粉丝满99减28元券', 28, 99, 14),
  H1008: amount('粉丝满59减30元券', 30, 59, 7),

  ...walletOffers,
}

/** For how many days beside today the coupon can be used. */
export const daysLeftOf = ({ validUntil }: Coupon, now: number) => Math.floor((validUntil - now) / day)

/** What an activity gives, for whoever looks at it before it is theirs; `issue` gives it a number. */
export function couponOf(activityId: string, now: number): Coupon {
  const { days, ...offer } = catalogue[activityId]
  return {
    code: '',
    activityId,
    value: 0,
    from: 0,
    channels: ['Delivery', 'CarryOut', 'PreOrder'],
    validFrom: now - day,
    // Through the whole of its last day.
    validUntil: midnightOf(now) + (days + 1) * day - 1,
    ...offer,
  }
}
