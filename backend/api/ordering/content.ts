import type { ContentRecords, SettleContent } from '@/qv/ordering/wire/content'
import { timeToAppend } from '../../model/orders'

const remarkTags = ['不要辣', '少放盐', '不要洋葱', '多给番茄酱', '比萨切8块', '饮料少冰']

const settle = (tags: string[], more: SettleContent): SettleContent[] => [
  {
    orderRemarkConfig: { hiddenRemark: '口味、偏好等要求', maxLength: 50, tags: [...remarkTags, ...tags] },
    ...more,
  },
]

/** What the brand's editors have set for the ordering screens, by the key that the app asks with. */
export const contentRecords: Record<string, ContentRecords> = {
  qvInitialData: {
    qvInitialData: [
      {
        packTypeStoreTypes: [{ storeType: '1', switch: true }],
        packingFeeConfigByStoreType: {
          default: {
            packingFeeDesc:
              '为保证餐品的温度与口感，我们使用食品级环保包装。每份餐品收取1元包装费，每单最多5元。',
          },
        },
        newStoreTypeNameList: [
          { storeTypes: '1', storeType: 1, category: 'normal', text: 'Torvanel店', sort: 1 },
          { storeTypes: '28', storeType: 28, category: 'special', text: 'ZAP店', sort: 2 },
          { storeTypes: '39', storeType: 39, category: 'special', text: '汉堡工坊', sort: 3 },
          { storeTypes: '40', storeType: 40, category: 'special', text: '烤串小馆', sort: 4 },
          { storeTypes: '', storeType: '', category: 'ip', text: '主题餐厅', sort: 5 },
        ],
        newStoreConfig: [
          { storeType: ['28'], title: 'Torvanel ZAP' },
          { storeType: ['39'], title: 'Torvanel汉堡工坊' },
          { storeType: ['40'], title: 'Torvanel烤串小馆' },
        ],
        selfStoreConfig: {
          1: { kind: 'pizza' },
          28: { kind: 'pasta' },
          39: { kind: 'snack' },
          40: { kind: 'snack' },
        },
        combo_ingredient_tips: '图片仅供参考，餐品以实物为准',
        qvsharetitle: '现烤比萨，热腾腾送到家',
        qvshareimage: '/pictures/banner/share.svg?w=500&h=400',
        discountLabelLimit: '9',
        coupon_configs: {
          v_certificate: { name: 'V金兑好券', max_number: 6 },
          receive_certificate: { name: '免费领好券', max_number: 10 },
        },
      },
    ],
  },
  qvSettleData: {
    qvDeliverySettleData: settle(['请放在门口', '到了请打电话'], {}),
    qvTakeoutSettleData: settle(['分开打包'], { invoiceRemark: '取餐后可在订单列表中申请开票' }),
  },
  qvAppendOrderData: {
    qvAppendOrderData: [
      {
        storeSwitch: '0',
        addMinutes: timeToAppend / 60_000,
        addRuler:
          '支付成功后3分钟内可追加餐品，预约订单以页面提示的时间为准。\n追加的餐品与原订单一起配送，不再收取外送费，也没有起送金额。',
      },
    ],
  },
}
