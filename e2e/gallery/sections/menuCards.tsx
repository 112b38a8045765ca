/*
 * Shows menu cards in the states a product can be in, then two of them again as search results.
 * Each card starts as a product of the standard menu, gets its special fields laid over it and
 * goes through `withHeight` last. Cards and search results share one cart, whose counts are kept
 * by `linkId`, so a change in one place shows in the other for the same id.
 */
import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { QVMenuCard } from '@/qv/common-components/advanced/menu-card/QVMenuCard'
import { QVFindList } from '@/qv/common-components/business/QVBusinessComponents'
import { standardMenu } from '../../../backend/model/products'
import { cardOf, chilli, isDirectAdd, withHeight } from '../data/menu'

/**
 * Nearly every label at once, with one long name, to fill a single card as far as it goes. The
 * first state adds a high price to it.
 */
const everything = {
  showNameCnArr: ['意式黑松露野菌芝士', '双层至尊超级豪华家庭分享装大比萨'],
  name_in_second_line: true,
  hotLevel: chilli,
  hot_in_second_line: true,
  promotionTip: '第二份#半价',
  lightningTake: '1',
  hotSaleLabel: '比萨热销榜第1名',
  allowOrderAlone: '0',
  prime_in_line: true,
  primeLabelPrice: '59',
  primeLabel: '尊享卡专享',
}

const states: Partial<MenuProduct>[] = [
  { ...everything, price: '1299.9', orgPrice: '1599', isShowQi: true },
  { minQty: 3, price: '12.5', boughtFlag: true },
  { primeLabelType: 1, appPromoTips: '¥29' },
  { priceMethod: '00004' },
  { specialProductFlag: '6' },
  { imgUrlR: '/pictures/banner/rich.svg?w=602&h=241', promotionTip: '新品#限时' },
  { isSoldOut: true },
  { isSoldOut: true, arrivalReminder: { show: true, buttonText: '到货提醒' } },
  { isSoldOut: true, arrivalReminder: { show: true, buttonText: '已设置提醒', subscribed: true } },
]

/**
 * Steps through the menu 13 at a time, so nine states use products 0, 13, 26 and on to 104, and
 * the menu needs at least 105. `state` is spread last and wins over the product's own fields. The
 * height is worked out after that, from the finished item.
 */
const items = states.map((state, index) =>
  withHeight({ ...cardOf(standardMenu.products[index * 13]), productItemType: 'SINGLE', ...state }),
)

/**
 * A text cut into pieces, where `isNormal: false` marks the word that matched the search.
 */
const hit = (before: string, word: string) => [
  { data: before, isNormal: true },
  { data: word, isNormal: false },
]

/**
 * The first item gets 99 in place of 1299.9, the second keeps 12.5, and `menuPriceInfo` repeats
 * whichever applies. `withHeight` runs again because the hit fields are new and the search layout
 * is named as its second argument.
 */
const found = [{ ...items[0], price: '99' }, items[1]].map((item) =>
  withHeight(
    {
      ...item,
      hitShowNameCnArr: [hit('意式黑松露野菌', '芝士'), hit('双层至尊', '芝士')],
      hitDescArr: hit('含马苏里拉', '芝士'),
      menuPriceInfo: { price: item.price },
      buttonInfo: {},
    },
    'search_results',
  ),
)

export default function MenuCardsSection() {
  const [counts, setCounts] = useState<Record<string, number>>({})
  // Builds on the latest counts and not on those of the render, so two quick presses add 2. A
  // product not yet counted starts from 0.
  const add = (linkId: string, change: number) =>
    setCounts((now) => ({ ...now, [linkId]: (now[linkId] ?? 0) + change }))
  const cart = {
    isDirectAdd,
    productCountMap: counts,
    onPlus: ({ linkId }: MenuProduct) => add(linkId, 1),
    onMinus: ({ linkId }: MenuProduct) => add(linkId, -1),
  }
  return (
    <ScrollView>
      <View style={{ marginLeft: rpx(132) }}>
        {items.map((item) => (
          <QVMenuCard key={item.linkId} {...cart} item={item} />
        ))}
      </View>
      <QVFindList {...cart} findList={found} styleInfo={{ height: rpx(640) }} />
    </ScrollView>
  )
}
