import { oru } from '@/common/base-core/oru'
import { sleep } from '@/common/base-core/utilities/async'
import type { GiftKind } from './giftKinds'

const names = ['满39减9元券', '黄金薯条免费券', '免外送费券', '比萨立减30元券']

/** Stands in for the service where developers look at the popup. */
export const sampleGift: Pick<GiftKind, 'query' | 'draw'> = {
  query: async () => ({
    errCode: 0,
    data: {
      data: {
        getNum: 2,
        couponList: names.map((couponName, index) => ({
          couponCode: `SAMPLE${index}`,
          couponName,
          hintMessage: '领取后14天内有效',
        })),
      },
    },
  }),
  async draw() {
    oru.showLoading()
    await sleep(2000)
    oru.hideLoading()
    return { errCode: 0, data: { success: true } }
  },
}
