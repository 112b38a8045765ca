import { expect, test } from 'vitest'
import { collectTabsOf, gapOf, shouldPlayDiffAmountAnimation } from './collectTabs'
import { godCouponAmount } from './confirmCollectOrder'

test('each goal that is not reached has a tab, which says what is missing', () => {
  const tips = {
    greatTips: { available: true, tips: '再买18元可用5元神券', diffYuan: 18 },
    makeUpTips: { available: false },
    levelTip: { tabTip: '再点{0}元，升级{1}', tabLabelList: ['30', '白金'] },
  }
  const tabs = collectTabsOf(tips)
  expect(tabs.map(({ typeName }) => typeName)).toEqual(['神券', '会员等级'])
  const textOf = (place: number) => gapOf(tabs[place], tips).text.map(({ content }) => content)
  expect(textOf(0)).toEqual(['再买', '18', '元可用', '5', '元神券'])
  expect(textOf(1).join('')).toBe('再点30元，升级白金')
})

test.each([
  [{}, 5, 8, true],
  [{}, 8, 5, false],
  [{}, 5, -1, false],
  [{ isLevelTab: true }, 5, 8, false],
])('the amount in the tab %j jumps from %3$d to %2$d: %4$s', (tab, now, before, jumps) => {
  expect(shouldPlayDiffAmountAnimation(tab, now, before)).toBe(jumps)
})

test.each([
  [1, 0.2, '8折'],
  [1, 0.15, '8.5折'],
  [0, 12.5, '¥12.5'],
  [0, undefined, ''],
])('a god coupon of type %d with %s is told as %s', (type, DiscountPrice, text) => {
  const coupon = { promotion: { code: 'G', type }, extandValue: JSON.stringify({ DiscountPrice }) }
  expect(godCouponAmount(coupon)).toBe(text)
})
