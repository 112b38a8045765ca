/*
 * Builds a sample coupon from the loaded menu and opens it in ChooseGiveaways. The coupon has
 * dishes to buy on one side and reduced dishes on the other, two rounds each. What the diner
 * confirms comes back as a payload and is printed as names with quantities.
 */
import { menuData, productOf } from '@table/menu/menuData'
import type { CouponFood, PreparedCoupon } from '@table/state/offers/couponFoods'
import { type ChooseFoodCouponPayload, ChooseGiveaways } from '@tableKit/chooseGiveaways/ChooseGiveaways'
import { SinglePageHost } from '@tableKit/singlePage/SinglePageHost'
import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { Provider } from 'react-redux'
import { Toast } from '@/common/base-components/Toast'
import { store } from '@/common/base-core/store/store'
import { loadTableMenu } from '../data/tableMenu'
import { Examples } from '../parts/Examples'

/** Some dishes of a class of the menu as a round of a coupon, which makes each cheaper by so many fen. */
function roundOf(className: string, roundId: string, maxSelectCount = 1, off = 0): CouponFood[] {
  // A class name that the menu lacks gives an empty round instead of an error.
  const { keys = [] } = menuData.simpleClasses.find((section) => section.className === className) ?? {}
  return keys.slice(0, 5).map(({ linkId }, index) => {
    const food = productOf(linkId)!
    // In a reduced round the second dish is marked unavailable, so that state can be seen too.
    // With off at 0 the whole round stays available.
    const available = off && index === 1 ? 0 : 1
    // A dish priced 3900 with 1500 off gets a realPrice of 2400, while its price stays as it was.
    return { ...food, roundId, maxSelectCount, available, realPrice: (food.price ?? 0) - off }
  })
}

/**
 * The totals match the rounds: 2 soups and 1 pasta make the conditionNum of 3, and 1 dessert and 1
 * coffee make the promotionNum of 2. Change a round's count and its total has to follow. It reads
 * the menu, so it must be called after loading.
 */
function couponOfTwoSides(): PreparedCoupon {
  const promotion = {
    code: 'C1',
    conditionItems: [...roundOf('汤', '1', 2), ...roundOf('意面', '2')],
    items: [...roundOf('甜品', '1', 1, 1500), ...roundOf('咖啡', '2', 1, 1000)],
    conditionNum: 3,
    promotionNum: 2,
    conditionItemsInOrder: [],
    itemsInOrder: [],
  }
  return {
    couponCode: 'C1',
    useProductName: '买两份汤，甜品饮料优惠',
    promotion,
  } as Partial<PreparedCoupon> as PreparedCoupon
}

/** Where the diner of a table picks the dishes of a coupon or an offer. */
export default function TableGifts() {
  const [isLoaded, setLoaded] = useState(false)
  const [layer, setLayer] = useState<ReactNode>()
  const [taken, setTaken] = useState('')
  useEffect(() => {
    loadTableMenu().then(() => setLoaded(true))
  }, [])

  // Lists the bought dishes first and the reduced ones after them.
  const told = ({ item, conditionItem }: ChooseFoodCouponPayload) =>
    setTaken([...conditionItem, ...item].map(({ cnName, quantity }) => `${cnName}×${quantity}`).join('，'))
  // The coupon is built anew at each press, so a reopened layer does not start from an object that
  // an earlier one held.
  const choose = () =>
    setLayer(
      <ChooseGiveaways
        coupon={couponOfTwoSides()}
        onChooseFoodCoupon={told}
        onClose={() => setLayer(undefined)}
      />,
    )
  return (
    <ScrollView>
      {isLoaded && <Examples examples={{ 两轮优惠券: choose }} />}
      <Text>{taken}</Text>
      {layer}
      <Provider store={store}>
        <SinglePageHost />
      </Provider>
      <Toast />
    </ScrollView>
  )
}
