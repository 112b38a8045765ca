import '@/tableordering/published'
import { endVisit } from '@table/globalData'
import { leaveTable } from '@table/orderStep/joinTable'
import { orderStep } from '@table/orderStep/orderStep'
import type { SharedData } from '@table/published/globalData'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { getInfo } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { hostModules } from '@/platform/host/bridge'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { linkIdOf } from './testing/linkIdOf'

// The table as callers outside the app's code use it: by published names, over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-06-10T12:00:00'), shouldAdvanceTime: true })
let backend = createBackend()
connectApp(server, () => backend)
vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ deviceId: 'ann' } as never)
vi.stubGlobal('navigator', { onLine: true })
for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {})
const getUser = vi.spyOn(baseAuth, 'getUser')

const salad = { linkId: linkIdOf('凯撒沙拉') }

beforeEach(async () => {
  leaveTable()
  endVisit()
  await backend.close()
  backend = createBackend()
  const { token, member } = backend.model.signIn('13800000001').session
  getUser.mockResolvedValue({ token, su: { userCode: member.userCode, id: member.userCode } })
  await orderStep({ p: 'sha001_A01', storecode: 'sha001' })
  await getQueryMenuData()
  await ask('Orders', 'updateShoppingCart', { dish: salad, quantity: 4 })
})

type Operation = (...given: unknown[]) => unknown

/** Whatever an operation makes is dispatched where that is possible. */
function ask(slice: string, name: string, ...given: unknown[]) {
  const { actions } = getInfo<{ actions: Record<string, Operation> }>(
    `tableorderingExtraWarehouseKxmubeqvtableorderingcommonRedux${slice}`,
  )!
  const made = actions[name](...given)
  const isAction = typeof made === 'function' || (made as { type?: string } | null)?.type
  return isAction ? store.dispatch(made as () => unknown) : made
}

const pair = { roundId: '1', maxSelectCount: 2, price: 5, ...salad }
const lines = [{ ...salad, quantity: 3 }]

test.each<[slice: string, name: string, given: unknown[], answer: unknown]>([
  ['Orders', 'getShoppingCart', [], { code: 0, data: { items: [{ quantity: 4 }] } }],
  ['Orders', 'getShoppingCart', [false, true, 'another'], { code: 201003 }],
  ['Orders', 'updateShoppingCart', [{ dish: { linkId: 'none' }, quantity: 1 }], { code: 335355 }],
  ['Orders', 'calculatePromotion', [{ firstFromUserData: true }], undefined],
  ['Orders', 'isOrderPayAmountChanged', [{ payMoney: 1 }], true],
  ['Orders', 'pickRegularOrderLinkIds', [], []],
  ['Orders', 'queryPrimeFromUserData', [], false],
  ['Orders', 'purchasePrimeCard', [{ value: 1, primeCardActivityId: 'none' }], { code: 400 }],
  ['Orders', 'orderOneMore', [{ srcOrderId: 'none', srcOrderNo: '' }], { code: 400 }],
  ['Orders', 'getSettlementTask', [{}], { data: { isPromotionQualified: 'isPromotionQualified' } }],
  ['Menu', 'menuAddButtonClick', [salad], { code: 0, data: { items: [{ quantity: 5 }] } }],
  ['Menu', 'getMenuByLinkId', [{ linkIds: [salad.linkId] }], { code: 0, data: { menus: {} } }],
  ['Menu', 'getFoodDetailByLinkId', [{ linkId: 'none' }], null],
  [
    'Menu',
    'getFoodName',
    [{ tdKeyExtAttributeValues: { showName: '一二三四五六七八九' } }, true],
    ['一二三四五六七八', '九'],
  ],
  ['Menu', 'buildCollectMenuByTab', [null], null],
  ['Menu', 'getUseCoupon', [], null],
  ['Menu', 'getBannerCouponList', [['none']], []],
  ['Menu', 'getBannerCouponList', [{ couponCode: ['none', 'C1003'] }], [{ activityId: 'C1003' }]],
  [
    'Menu',
    'checkItemsNeedSelect',
    [[pair], [salad], lines, 'a'],
    { result: false, selectedItems: [{ quantity: 2 }], tempCouponOrderItems: [{ quantity: 1 }] },
  ],
  [
    'Menu',
    'checkItemsNeedSelect',
    [[pair], [], lines, 'b'],
    { selectedItems: [pair], tempCouponOrderItems: lines },
  ],
  [
    'Coupon',
    'getCouponList',
    [{ promotionsCouponType: 1 }],
    expect.arrayContaining([expect.objectContaining({ max: 1 })]),
  ],
  ['Coupon', 'getCouponList', [{ greatSortPage: 1 }], { greatCoupons: [{ used: false }, {}] }],
  ['Coupon', 'cancelCoupon', [{ couponCode: 'none' }], { code: 800002 }],
  ['Coupon', 'queryCouponDetail', [{ couponCode: 'none', bubble: 1 }], { code: 800002, bubble: 1 }],
  ['Coupon', 'queryVGoldAndCouponList', [], { code: 0, data: [{}, {}] }],
  ['Coupon', 'changeCouponInfo', [{ promotion: {} }], null],
  [
    'Vjin',
    'loadVGoldRules',
    [],
    {
      vGold: true,
      vSuccess: { vStatus: 1, ruleVosList: expect.any(Array) },
      selectRuleVos: { isDefault: 1 },
    },
  ],
  ['Vjin', 'onChangeUseVjin', [true, { code: 'VG500' }], { code: 0 }],
  ['Vjin', 'exchangeVGoldLuckyPacket', [], { code: 0 }],
  ['Vjin', 'loadOrderPromotionTips', [], { code: 0, data: { promotionsTips: expect.any(String) } }],
  ['Discounts', 'getMenuPromotions', [false], false],
  ['Discounts', 'getAiPromotions', [true], { code: 0, data: { promotions: [{}] } }],
  ['Discounts', 'updateShoppingCart', [{ ...salad, isCollectAi: true }], { items: [{ quantity: 3 }] }],
  ['Discounts', 'updateShoppingCart', [{ ...salad, code: 'none' }], undefined],
  ['Misc', 'queryOrderExclusiveGift', [{ key: 7102 }], { show: false, items: [] }],
  ['Global', 'querySmallProgramMemberInfo', [{}], undefined],
])('%s: %s(%j)', async (slice, name, given, answer) => {
  const got = await ask(slice, name, ...given)
  if (answer && typeof answer === 'object') expect(got).toMatchObject(answer)
  else expect(got).toBe(answer)
})

test.each<[slice: string, name: string, given: unknown[], answer: unknown]>([
  ['Menu', 'getMenuByLinkId', [{ linkIds: [salad.linkId] }], null],
  ['Menu', 'queryAssistMenuByStore', [1, false], null],
  ['Menu', 'getBannerCouponList', [['C1003']], []],
  ['Coupon', 'queryVGoldAndCouponList', [], {}],
  ['Orders', 'getGodCouponAndMakeUpOrderTips', [2], undefined],
  ['Vjin', 'loadOrderPromotionTips', [], false],
  ['Vjin', 'queryVInfo', [], undefined],
  ['Misc', 'queryOrderPointProgress', [{ key: 7103 }], { show: false }],
  ['Discounts', 'exposurePromotion', [], undefined],
  ['Global', 'getThirdUserInfo', [], undefined],
])('without an answer %s: %s(%j)', async (slice, name, given, answer) => {
  backend.trouble.ask('/qvdiPortal*', { dropped: true })
  expect(await ask(slice, name, ...given)).toEqual(answer)
})

test('what callers hand over is the state', async () => {
  await ask('Orders', 'collectUnusableCoupons', [{ promotionMarkers: ['VGOLD'] }, { promotionName: 'x' }])
  await ask('Menu', 'changeSelectedFoodList', { ...salad, groupId: salad.linkId, quantity: -1 })
  await ask('Coupon', 'saveCouponSingleFood', salad)
  store.dispatch({ type: 'COUPON-GET_USED_COUPON', payload: [] })
  expect(store.getState()).toMatchObject({
    menu: { useNotCouponList: [{ showName: 'V金抵扣', quantity: 1 }], selectedFoodList: [{}, {}, {}] },
    coupon: { couponSingleFood: salad, usedCoupon: [] },
  })
  await ask('Orders', 'updateOrder', { orderId: 'theirs', items: [] })
  expect(store.getState().orders.order).toMatchObject({ orderId: 'theirs' })
  await ask('Orders', 'updateOrder', null)
  expect(store.getState().orders.order).toBe(null)
})

test('the shared record has every product of every class, what the diner bought before and what was asked for', async () => {
  await ask('Menu', 'getFoodDetailByLinkId', salad)
  const { menuMap, simpleClasses } = getInfo<{ default: typeof SharedData }>(
    'tableorderingExtraWarehouseKxmubeqvtableorderingcommonGlobalData',
  )!.default
  const [{ type, classId, linkIds = [] }] = simpleClasses
  expect(type).toBe('regularOrder')
  expect(linkIds.map(({ linkId }) => menuMap.get(`f_${classId}_${linkId}`))).toMatchObject(
    linkIds.map(({ linkId }) => ({ linkId, classId })),
  )
  expect(menuMap.get(`c_${classId}`)).toBe(simpleClasses[0])
  expect(menuMap.get(salad.linkId)).toMatchObject({ ...salad, cnName: '凯撒沙拉' })
})

const meal = {
  linkId: 'meal',
  tdKeyExtAttributeValues: { priceMethod: '00003' },
  tdComboContentInfos: [{ tdComboContentInfo: [{ linkId: 'soup', price: 7 }] }],
}
const source = { menus: { meal, soup: { linkId: 'soup', price: 99 } }, productGroup: {} }
const filled = { tdComboContentInfos: [{ tdComboContentInfo: [{ price: 99, addPrice: 7 }] }] }

test.each<[module: string, name: string, given: unknown[], answer: unknown]>([
  ['ReduxMenuMenuTool', 'reBuildFood', [source, { linkId: 'meal' }], filled],
  ['ReduxMenuMenuTool', 'getMenuMode', [{ classId: 'a' }], 1],
  ['ReduxMenuMenuTool', 'resetFilterCondition', [{ classId: 'a' }], null],
  ['ReduxMenuAiMenuHelper', 'beginAiMenuRequest', [{ status: 'loading' }], false],
  ['UtilsCouponsort', 'getCouponExtandObj', [{ extandValue: '{' }], null],
  ['UtilsCouponsort', 'getCouponClaimSortWeight', [{ extandValue: '{"isPrimeCoupon":"yes"}' }], 0],
  ['UtilsCouponsort', 'getClaimGroupBubbleName', [{ title: '4' }], 'Torva黑金'],
  ['UtilsCouponrulehelper', 'getCouponRulePopContent', [{ activityId: 'a' }], null],
  [
    'UtilsCouponrulehelper',
    'getCouponRulePopContent',
    [{ activityId: 'a' }, async () => ({ code: 0, data: {} })],
    { activityId: 'a', activityDesc: '' },
  ],
])('%s: %s(%j)', async (module, name, given, answer) => {
  const exports = getInfo<Record<string, Operation>>(
    `tableorderingExtraWarehouseKxmubeqvtableorderingcommon${module}`,
  )!
  const got = await exports[name](...given)
  if (answer && typeof answer === 'object') expect(got).toMatchObject(answer)
  else expect(got).toBe(answer)
})
