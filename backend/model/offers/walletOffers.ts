/*
 * A plain table of wallet offers by id, with no logic of its own. Offers that take money off an
 * order carry value and from, while those of kind 'pointer' have neither and put what the wallet
 * needs under inWallet. Names repeat the amounts in yuan, so both must change together: 满60减12
 * stands for from 6000 and value 1200.
 */
import type { Offer } from './couponCatalogue'

/** Coupons that are found in the wallet alone, or that it treats in a way of their own. Amounts are fen. */

const delivers: Partial<Offer> = { channels: ['Delivery'], rule: '仅限外送订单使用' }
/**
 * One object shared by W1010, W1011 and W1012, so changing it in place would change all three. The
 * growing packets W1014 and W1015 do without it.
 */
const packet = { isGodCoupon: true, slotId: 7, slotViewSize: 2 }

/**
 * In W1006 the spread of delivers stands before rule, so the offer keeps the Delivery channel but
 * shows its own text; the other way round the general text would win. The steps of growsTo may
 * raise the threshold along with the value: W1015 goes from 500 off 5000 up to 3000 off 15900,
 * while W1014 grows from 300 to 900 and stays at 3900.
 */
export const walletOffers: Record<string, Offer> = {
  W1001: {
    name: '到店满60减12元券',
    value: 1200,
    from: 6000,
    days: 14,
    rule: '到店在收银台出示券码使用',
    channels: ['CPOS'],
  },
  W1002: {
    name: '合作影院观影券',
    kind: 'pointer',
    days: 30,
    rule: '在合作影院取票机输入券码',
    channels: ['ThirdPart'],
    inWallet: {
      benefitText: '观影1次',
      redeemCodeShow: true,
      extandValue: { ThirdPartyShowCode: 'yes' },
    },
  },
  W1003: {
    name: '会员等级礼遇',
    kind: 'pointer',
    days: 30,
    rule: '前往会员等级页，查看并领取本月权益',
    channels: [],
    inWallet: {
      benefitText: '等级礼',
      extandValue: { AppExternalURL: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/level' },
    },
  },
  W1004: {
    name: '礼品卡9折券',
    kind: 'pointer',
    days: 20,
    rule: '在礼品卡商城购买时使用',
    channels: [],
    inWallet: {
      benefitText: '9折',
      extandValue: {
        AppExternalURL: 'qvapplinkurl://t1/QV_Mube_SocicalMall/@/qv/socialMall/newGiftCard/home',
      },
    },
  },
  W1005: {
    name: '商城满99减10元券',
    kind: 'pointer',
    days: 20,
    rule: '在商城小程序使用',
    channels: [],
    inWallet: {
      discountAmount: 1000,
      priceRule: 9900,
      extandValue: { WechatMiniTag: 'mall', WechatExternalURL: 'pages/index/index?from=coupon' },
    },
  },
  W1006: {
    name: 'APP专享满45减10元券',
    value: 1000,
    from: 4500,
    days: 10,
    ...delivers,
    rule: '仅限在APP下外送订单使用',
    inWallet: { appOnly: true },
  },
  W1007: {
    name: '共享单车骑行券',
    kind: 'pointer',
    days: 15,
    rule: '1. 打开骑行APP，在"我的-兑换"里输入券码。2. 兑换后7天内有效',
    channels: ['ThirdPart'],
    inWallet: { benefitText: '骑行3次', usecate: 'thirdpartb' },
  },
  W1008: {
    name: '外带满50减8元券',
    value: 800,
    from: 5000,
    days: 7,
    rule: '仅限外带订单使用',
    channels: ['CarryOut'],
  },
  W1009: {
    name: '周末下午茶满40减15元券',
    value: 1500,
    from: 4000,
    days: 12,
    rule: '外送、外带、堂食均可使用',
  },
  W1010: {
    name: '神券',
    kind: 'redPacket',
    value: 600,
    from: 6000,
    days: 6,
    rule: '每单限用1张',
    inWallet: packet,
  },
  W1011: {
    name: '神券',
    kind: 'redPacket',
    value: 900,
    from: 9000,
    days: 6,
    rule: '每单限用1张',
    inWallet: packet,
  },
  W1012: {
    name: '神券',
    kind: 'redPacket',
    value: 400,
    from: 4000,
    days: 6,
    rule: '每单限用1张',
    inWallet: packet,
  },
  W1014: {
    name: '午餐膨胀神券',
    kind: 'redPacket',
    value: 300,
    from: 3900,
    days: 5,
    rule: '每单限用1张',
    growsTo: [{ value: 900, from: 3900 }],
  },
  W1015: {
    name: '聚餐膨胀神券',
    kind: 'redPacket',
    value: 500,
    from: 5000,
    days: 8,
    rule: '每单限用1张',
    growsTo: [
      { value: 1000, from: 5900 },
      { value: 1800, from: 9900 },
      { value: 3000, from: 15900 },
    ],
  },
  W1013: {
    name: '堂食满80减18元券',
    value: 1800,
    from: 8000,
    days: 9,
    rule: '仅限堂食扫码点餐使用',
    channels: ['PreOrder'],
  },
}
