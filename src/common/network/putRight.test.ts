import { expect, test } from 'vitest'
import { putRight } from './putRight'

test.each<[string, object, object]>([
  ['nothing', { data: { list: null, other: [null, { note: null }, null, null] } }, { data: { other: [{}] } }],
  [
    'a day without times',
    { bookingArr: [null, ['07:15-22:15'], null] },
    { bookingArr: [[], ['07:15-22:15'], []] },
  ],
  [
    'counts and prices',
    { quantity: '2', price: '11600', couponAmount: '-0.5', holdScore: '300' },
    { quantity: 2, price: 11600, couponAmount: -0.5, holdScore: 300 },
  ],
  [
    'versions and kinds, whose text "0" would be something',
    { orderSnapId: '10', tabType: '1', operateType: '0', postFlag: '0', donation: '0' },
    { orderSnapId: 10, tabType: 1, operateType: 0, postFlag: 0, donation: 0 },
  ],
  [
    'ids, phones and words',
    {
      linkId: '11001',
      phone: '13800000001',
      orderSnapId: '1781064006000046123',
      isExcluded: '0001',
      price: '¥9起',
      count: '',
    },
    {
      linkId: '11001',
      phone: '13800000001',
      orderSnapId: '1781064006000046123',
      isExcluded: '0001',
      price: '¥9起',
      count: '',
    },
  ],
  [
    'truths',
    { isRed: 'true', paid: 'false', hasMore: 'true', isHead: '0' },
    { isRed: 'true', paid: false, hasMore: true, isHead: 0 },
  ],
  [
    'kinds that are texts',
    { packType: 2, vipLevel: 4, level: 4 },
    { packType: '2', vipLevel: '4', level: 4 },
  ],
  ["what a coupon's card says", { DiscountPrice: '20' }, { DiscountPrice: '20' }],
  [
    'times',
    { orderExpireTime: 1781150400, timestamp: '1781150400', drawnAt: '1781150400000' },
    { orderExpireTime: 1781150400000, timestamp: 1781150400000, drawnAt: 1781150400000 },
  ],
  [
    'other times',
    { posItemTime: '20261229122244', startTime: '0900', sosTime: 175910, phone: 13800000001 },
    { posItemTime: '20261229122244', startTime: '0900', sosTime: 175910, phone: 13800000001 },
  ],
  ['success', { code: '0', errCode: '0', error: null }, { code: 0, errCode: 0, error: 0 }],
  [
    'failures',
    { code: '521904', errCode: '521904', error: 'rejectVerify' },
    { code: 521904, errCode: '521904', error: 'rejectVerify' },
  ],
])('a reply is put right: %s', (_case, reply, expected) => {
  expect(putRight(reply)).toEqual(expected)
})
