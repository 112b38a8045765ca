import type { TableMenuContent } from '@table/wire/content'
import { yuan } from '@/common/base-core/number'
import type { Content } from '../../feature'
import { fullGift } from '../../model/offers/fullGift'
import { reductionTerms } from '../../model/pricing'
import { dishNamed } from '../../model/products'
import { skinPictures } from '../../pictures/table'
import { storeTypes } from '../storeRecords'

const windowDishes = ['海陆至尊比萨', '西冷牛排', '提拉米苏', '双人欢享餐', '黄金薯条'].map(dishNamed).join()

const content = (weaponType: number): TableMenuContent => ({
  weaponType,
  windowDishes,
  bottomAiRecommend: [{ channelSideDailyShowCnt: 3, noActionSec: 15, autoDisappearSec: 8 }],
  allQvCommonData: { menuBGColorN: '#F8F5F3' },
  preConfig: { title: '尊享卡', desc: '随单开通，本单即享卡价' },
  eventDetails: [
    `1. 满减：餐品金额${reductionTerms}，不累计。`,
    `2. 满赠：餐品金额满${yuan(fullGift.from)}元可选甜品一份，每桌限一份。`,
    '3. 买一送一：指定茶饮买一份送一份，赠品随所购茶饮一同上桌。',
    '4. 以上优惠可与优惠券、V金同享，订单取消后失效。',
  ].join('\n'),
  bubbleConfigs: { receive_certificate_name: '免费领', v_certificate_name: 'V金兑', member_name: '卡价' },
})

/** By city, so that each layout of the menu can be seen: 上海 with a window, 杭州 with a large one, 南京 with neither. */
export const tableMenuConfig: Content = {
  version: '1',
  scopes: { 0: content(2), 310100: content(1), 330100: content(3), 320100: content(4) },
}

/** The stores of one format have pictures of their own. */
export const dinnerSkins = (origin: string): Content => ({
  version: '1',
  scopes: {
    0: {
      dinnerSkin: [
        {
          store_type: [`type${storeTypes.zap}`],
          add_food_animation_gif: `${origin}/hosts/res/${skinPictures.flying}`,
          menu_cat_down: `${origin}/hosts/res/${skinPictures.overMenu}`,
        },
        { store_type: ['all'] },
      ],
    },
  },
})
