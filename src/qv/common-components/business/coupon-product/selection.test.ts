import { expect, test } from 'vitest'
import {
  type CouponLayerProduct,
  type CouponProductInfo,
  isComplete,
  nextOffset,
  totalsOf,
} from './selection'

const pizza = { linkId: 'pizza', mainProduct: true, displayed_prices: 79.9 }
const side = (multiResRound: string, more?: Partial<CouponLayerProduct>) => ({
  linkId: 'side',
  multiResRound,
  ...more,
})
const info: CouponProductInfo = {
  groupAList: [pizza, pizza, pizza, pizza],
  aNum: 1,
  resultItemsRounds: ['1', '2'].map((roundKey) => ({ roundKey, list: [side(roundKey)] })),
}

test.each([
  ['the main product leads to the last open round', [pizza], true, 48 + 2 * 169 + 48 + 169, false],
  ['a side leads back to the main products', [side('2')], false, 0, false],
  ['one round is left', [pizza, side('2')], false, 48 + 2 * 169, false],
  ['all is chosen', [pizza, side('1'), side('2')], false, undefined, true],
])('%s', (_case, selected, wasMain, offset, complete) => {
  expect(nextOffset(info, selected, wasMain)).toBe(offset)
  expect(isComplete(info, selected)).toBe(complete)
})

test.each([
  ['is told', 6, undefined, 6],
  ['is less than the coupon promised', 4, undefined, 0],
  ['was paid for beforehand', 6, '1', 0],
])('a saving that %s', (_case, off, couponFlag, saving) => {
  const terms = { itemOperateType: '11', itemPromotionValue: 500 }
  const reduced = side('1', { ...terms, displayed_prices: 10.2, displayed_org_prices: 10.2 + off })
  expect(totalsOf({ ...info, couponFlag }, [pizza, reduced, side('2')])).toMatchObject({
    total: 90.1,
    saving,
  })
})
