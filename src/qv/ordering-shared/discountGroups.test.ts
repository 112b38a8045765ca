/*
 * Checks how discounts are split into groups and where their pictures, labels and badges come
 * from.
 */
import { expect, test } from 'vitest'
import { groupDiscountInfoList } from './discountGroups'

test('discounts on products get their pictures, the others the badges of their first item', () => {
  const discountInfoList = [
    { discountType: '1', items: [{ linkId: 'a' }] },
    {
      discountType: '6',
      vipLevel: '3',
      primeTag: 'own',
      items: [{ linkId: 'b', vipLevel: '4', primeTag: 'item' }],
    },
  ]
  const products = [{ linkId: 'a', imageSrc: 'a.png' }]
  // A labelType of 4 lies past the three labels that type 6 can borrow. The item's vipLevel wins,
  // but the discount's own primeTag does.
  expect(groupDiscountInfoList({ total: 5, discountInfoList }, products, { labelType: 4 })).toMatchObject({
    total: 5,
    discountType1: [{ labelUrl: expect.stringContaining('/uatfile/ad/'), items: [{ imgUrl: 'a.png' }] }],
    discountType3: [],
    discountOther: [{ labelUrl: '', vipLevel: '4', primeTag: 'own' }],
  })
})
