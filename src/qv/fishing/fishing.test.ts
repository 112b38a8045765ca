/*
 * Checks the parts of an offer's way that need no screen: the request built from an order, the
 * reading of the reply, the choice of pictures, the wording of failures and the engine of the
 * scratch card. The engine draws on a stub surface, so the tests see its calls and its reveal
 * callback, not pixels.
 */
import { expect, test, vi } from 'vitest'
import { errorText } from '@/common/network/showErrorMsg'
import { failure } from '@/platform/callbacks'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'
import { fishingPageData } from './fishingPageData'
import { getFishData } from './getFishData'
import { readOffer } from './readOffer'
import { ScratchEngine, type Surface } from './scratch/ScratchEngine'
import type { PageData } from './wire'

const line = { id: '1', linkId: '11107', nameCN: '焦糖布丁', quantity: 1, price: 20, realPrice: 0 }
/**
 * Not yet a gift by itself: a test has to add activityType 10 to it.
 */
const gift = { imageName: 'a.svg', baseName: '随餐附赠', promotionType: 1 }

// The last column is the type plus one, as text. The order's number is given only within status
// here, so the fallback for a missing top-level orderId is covered as well.
test.each([
  ['0', 'QV_D', '1'],
  ['1', 'QV_CO', '2'],
  ['2', 'QV_P', '3'],
] as const)('an order of type %s is asked about as %s', (type, scene, onlineType) => {
  const request = getFishData({ token: 't' }, { status: { orderId: 'O1' }, items: [] }, type)
  expect(request).toMatchObject({ scene, transId: 'O1', orderInfo: { orderId: 'O1', onlineType } })
})

// The second line differs from the first in promotionType, which alone costs it the picture. Its
// empty mealItems shows that an empty list leaves subItemList out rather than sending it empty.
test('only a gift brings its picture, and only a meal its dishes', () => {
  const items: OrderLine[] = [
    { ...line, ...gift, activityType: '10' },
    { ...line, ...gift, activityType: '10', promotionType: 2, mealItems: [] },
    { ...line, mealItems: [line] },
  ]
  const [given, reduced, meal] = getFishData({}, { items }, '0', 'host/').orderInfo.orderDetailList
  expect(given).toMatchObject({ imageName: 'a.svg', imagePath: 'host/', baseName: '随餐附赠' })
  expect(reduced).not.toHaveProperty('imagePath')
  expect(reduced).not.toHaveProperty('subItemList')
  expect(meal.subItemList).toEqual([line])
})

const coupon = { redeemCode: 'R1', couponName: '满59减12元券' }

// Each body breaks the declared type or lacks something needed, hence the cast to PageData below.
test.each([
  ['a kind from a later version', { pageKind: 'Hologram', data: {} }],
  ['no content', { pageKind: 'RedirectPage' }],
  ['no list of coupons', { pageKind: 'SimplePage', data: { couponList: 'none' } }],
  ['coupons that cannot be claimed', { pageKind: 'FullMultiple', data: { couponList: [null, {}] } }],
  ['no draw', { pageKind: 'LotteryPage', data: { lotteryCode: '' } }],
])('an offer with %s is none', (_case, body) => {
  expect(readOffer(body as PageData)).toBeUndefined()
})

// The null stands first, so the test also shows that a bad entry does not spoil the good one after
// it.
test('of an offer’s coupons those count that can be claimed', () => {
  const data = { couponList: [null as never, coupon] }
  expect(readOffer({ pageKind: 'SimplePage', data })?.data?.couponList).toEqual([coupon])
})

const pageOf = (data: PageData['data']): PageData => ({ pageKind: 'FullLottery', campaignCode: 'C', data })

// A row names only what is shown; the other address is expected to be undefined.
test.each([
  ['a picture without a type', { displayImageUrl: 'a' }, { bgImgUrl: 'a' }],
  ['an animation', { displayImageType: '1', displayImageUrl: 'a' }, { lottieUrl: 'a' }],
  ['an animation without an address', { displayImageType: '1', displayImageUrl: '' }, {}],
])('an offer shows %s', (_case, data, shown) => {
  const { bgImgUrl, lottieUrl } = fishingPageData(pageOf(data))
  expect({ bgImgUrl, lottieUrl }).toEqual({ bgImgUrl: undefined, lottieUrl: undefined, ...shown })
})

// The first picture is always 'a'. A following animation leaves no picture, while an unknown type
// such as '7' is ignored and 'a' stays.
test.each([
  ['another picture', { nextImageUrl: 'b' }, 'b'],
  ['a picture without an address', { nextImageUrl: '' }, 'a'],
  ['an animation', { nextImageType: '1', nextImageUrl: 'b' }, undefined],
  ['what nobody knows', { nextImageType: '7', nextImageUrl: 'b' }, 'a'],
])('the first picture is followed by %s', (_case, next, picture) => {
  expect(fishingPageData(pageOf({ displayImageUrl: 'a', ...next }), { isNext: true }).bgImgUrl).toBe(picture)
})

// Of the 40 characters of data 30 are kept. Data is told only along with a code, and a code can
// stand without data.
test.each([
  ['a text', '网络异常', '网络异常'],
  ['nothing', undefined, '接口调用错误，请稍后再试'],
  [
    'a code with much data',
    { error: '400301', error_data: 'x'.repeat(40) },
    `接口调用错误，请稍后再试(400301 ${'x'.repeat(30)})`,
  ],
  ['data without a code', { desc: '没有了', data: 'x' }, '没有了'],
  ['a code without data', { errMsg: '没有了', errCode: 640001 }, '没有了(640001)'],
  ['a request without an answer', failure('Network request failed'), '网络异常，请稍后重试~'],
])('a failure is told from %s', (_case, error, text) => {
  expect(errorText(error)).toBe(text)
})

/** On a screen 375 points wide. */
function startRubbing() {
  // Only moveTo and lineTo are recorded, because the last test reads their coordinates; the rest
  // merely has to be callable.
  const surface = {
    beginPath() {},
    moveTo: vi.fn(),
    lineTo: vi.fn(),
    stroke() {},
    clearRect() {},
    fillRect() {},
  }
  const revealed = vi.fn()
  const engine = new ScratchEngine(surface as unknown as Surface, revealed)
  engine.initDefaultOverlay()
  /** There and back over the card until the finger has gone so far. */
  function rub(length: number) {
    // From 40, a length of 483 goes to 240, back to 40 and on to 123. The path stays clear of the
    // card's edges, so holding strokes within them does not change its length.
    let x = 40
    engine.onTouchStart({ x, y: 70 })
    for (let rest = length; rest > 0; rest -= 200) {
      x += (x > 100 ? -1 : 1) * Math.min(rest, 200)
      engine.onTouchMove({ x, y: 70 })
    }
    engine.onTouchEnd()
  }
  return { engine, surface, revealed, rub }
}

// A touch without a move adds nothing. 483 is just too little, and the single point of the next
// stroke opens the card, so the distance must add up across strokes.
test('the card opens when the finger lifts after enough of it is gone, and once', () => {
  const { revealed, rub } = startRubbing()
  rub(0)
  rub(483)
  expect(revealed).not.toHaveBeenCalled()
  rub(1)
  expect(revealed).toHaveBeenCalledOnce()
  rub(900)
  expect(revealed).toHaveBeenCalledOnce()
})

// Both points lie outside: the start is pulled to 30 on each axis, the move to 306 across and 114
// down.
test('strokes keep away from the card’s edges', () => {
  const { engine, surface } = startRubbing()
  engine.onTouchStart({ x: -5, y: 2 })
  engine.onTouchMove({ x: 999, y: 999 })
  expect(surface.moveTo).toHaveBeenCalledWith(30, 30)
  expect(surface.lineTo).toHaveBeenCalledWith(306, 114)
})
