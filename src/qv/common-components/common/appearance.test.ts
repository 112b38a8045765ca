/*
 * Tests how colours and skin pictures follow from the state, the page on the screen and the store
 * type. Each test puts a plain object in place of the app's store, then asks ThemeColorManager or
 * calculate_appearance_config for the result. The route, the store and the colour cache are shared
 * by the whole module, so the hook before each test resets the page and the flow, and the tests
 * set their own state.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type AppStore, sc } from '@/common/base-core/store'
import { navigationContainer, newRoute } from '@/platform/navigation/container'
import { calculate_appearance_config } from './appearanceConfig'
import { ThemeColorManager } from './ThemeColorManager'

/**
 * One route replaces the whole stack, so the named page is the current one.
 */
const show = (page: string) => navigationContainer.resetRoot({ index: 0, routes: [newRoute(page)] })

function holdState(state: Record<string, any>) {
  // The fake store has getState alone and gives out the same object each time, so a test may
  // change the state in place after this call.
  sc.init({ getState: () => state } as AppStore)
}

const ordersFrom = (storeType: unknown, slices: Record<string, any>) =>
  holdState({ store_data: { currentStore: { storeType } }, ...slices })

beforeEach(() => {
  show('menu')
  // This also drops the cached colour, which would otherwise outlive a test.
  ThemeColorManager.setBusinessType(1)
})

const everywhere = { storeType: ['ALL'], color1: '#111111' }
const five = { storeType: [5], color1: '#222222' }

// '#D22333' is the default here. In the row with incomplete rules, the empty list and the rule
// without one are passed over, then { storeType: [5] } fits without a colour; the search ends
// there, and the rule for all is not reached.
test.each([
  ['the first that fits wins', 5, [everywhere, five], '#111111'],
  ['the store type fits', 5, [five, everywhere], '#222222'],
  ['a text is no number', '5', [five], '#D22333'],
  ['an unknown store wears what all wear', undefined, [five, everywhere], '#111111'],
  [
    'rules without store types or colour',
    5,
    [{ storeType: [] }, {}, { storeType: [5] }, everywhere],
    '#D22333',
  ],
  ['no rules', 5, [], '#D22333'],
  ['no list', 5, {}, '#D22333'],
])('the primary colour: %s', (_case, storeType, brandColorConfig, color) => {
  ordersFrom(storeType, { initial_data: { brandColorConfig } })
  expect(ThemeColorManager.getPrimaryColor()).toBe(color)
})

test('the primary colour follows the flow, its store and the page', () => {
  const state = {
    initial_data: { brandColorConfig: [five] },
    store_data: { currentStore: { storeType: 5 } },
    table_global: { brandColorConfig: [{ storeType: ['H'], color1: '#333333' }] },
    orders: { order: { store: { storeTypeCode: 'H' } } },
    order_detail: { brandColorConfig: [{ storeType: ['H'], color1: '#444444' }] },
  }
  holdState(state)
  expect(ThemeColorManager.getPrimaryColor()).toBe('#222222')
  // From here on the rules come from table_global and the store type from the order.
  ThemeColorManager.setBusinessType(2)
  expect(ThemeColorManager.getPrimaryColor()).toBe('#333333')
  state.orders.order.store.storeTypeCode = 'K'
  // No rule fits 'K', and that null is cached. The next call still gets the usual default, which
  // shows that the default passed here was not kept.
  expect(ThemeColorManager.getPrimaryColor('#abcdef')).toBe('#abcdef')
  expect(ThemeColorManager.getPrimaryColor()).toBe('#D22333')
  state.orders.order.store.storeTypeCode = 'H'
  show('orderDetail')
  // The store type is 'H' as before; the other rule list alone changes the colour.
  expect(ThemeColorManager.getPrimaryColor()).toBe('#444444')
})

test('without a page there is the default colour, and the log tells why', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  ordersFrom(5, { initial_data: { brandColorConfig: [everywhere] } })
  // With no route there is no router, so the lookup throws although a rule for every store is
  // there.
  navigationContainer.resetRoot({ index: -1, routes: [] })
  expect(ThemeColorManager.getPrimaryColor('#ffffff')).toBe('#ffffff')
  expect(log).toHaveBeenCalledWith('[ThemeColorManager] getPrimaryColor error:', expect.any(Error))
})

test('the ground of the menu takes a number for its text, and is nothing without a store', () => {
  const initial_data = { menuOrderConfig: [{ storeType: ['5'], color1: '#eeeeee' }] }
  ordersFrom(5, { initial_data })
  expect(ThemeColorManager.getMenuBGColor()).toBe('#eeeeee')
  ordersFrom('', { initial_data })
  expect(ThemeColorManager.getMenuBGColor()).toBe('')
})

// The last two rows give the fallback tint: '#fff' has no digits left for its third channel, and
// 're' from 'red' is no hex number. The second row shows that digits after the sixth are dropped.
test.each([
  ['#D22333', 0.06, 'rgba(210, 35, 51, 0.06)'],
  ['#0102030F', 0.5, 'rgba(1, 2, 3, 0.5)'],
  ['#fff', 0.5, 'rgba(210, 35, 51, 0.5)'],
  ['red', 1, 'rgba(210, 35, 51, 1)'],
])('%s at %s is %s', (color, alpha, tint) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(ThemeColorManager._hexToRgba(color, alpha)).toBe(tint)
})

test('a skin is that of the first entry for the store, the support point and the scene', () => {
  const skins = [
    { skin_support_store_types: ['QV12'], skin_plus: '/kiosk.png' },
    { skin_support_store_types: ['all'], skin_plus: '', skin_top: '/menu.png', point: ['menu'] },
    { skin_support_store_types: ['QVALL'], skin_plus: '/plus.png', skin_top: '/any.png' },
    { skin_support_store_types: 'all', skin_alone: '/never.png' },
  ]
  const initial_data = { appearanceConfigDC: { appearance_config_dc: skins } }
  // The second entry fits too, but its skin_plus is empty, so '/plus.png' from the third is
  // expected. For the scene 'cart' the third entry's '/any.png' is not taken, as it has no point
  // list. The fourth entry names its store types in a text instead of a list and gives nothing.
  const ids = [
    { id: 'skin_plus' },
    { id: 'skin_top', support_point_id: 'point', scene: 'menu' },
    { id: 'skin_top', support_point_id: 'point', scene: 'cart' },
    { id: 'skin_alone' },
    {},
  ]
  ordersFrom('', { initial_data })
  expect(calculate_appearance_config({ ids })).toEqual(['/plus.png', '/menu.png', null, null, null])
  // With store type 12 the entry for 'QV12' fits, and it comes first.
  ordersFrom(12, { initial_data })
  expect(calculate_appearance_config({ ids: [{ id: 'skin_plus' }] })).toEqual(['/kiosk.png'])
})

// Broken in two ways: a text where the list should be, and a list with null, a number and a
// picture that is an object instead of a text.
test.each([['no list'], [[null, 5, { skin_support_store_types: ['all'], skin_plus: { url: '/plus.png' } }]]])(
  'a broken skin file gives no picture: %j',
  (appearance_config_dc) => {
    ordersFrom(5, { initial_data: { appearanceConfigDC: { appearance_config_dc } } })
    expect(calculate_appearance_config({ ids: [{ id: 'skin_plus' }] })).toEqual([null])
  },
)

// Away from a table the order's stype, 3, is matched with skin_support_store_types; at a table its
// storeTypeCode, 4, is matched with store_type in the dinner skins.
test('an order wears the skins of its own store, at a table or not', () => {
  const ids = [{ id: 'skin_plus' }]
  holdState({
    order_detail: {
      data: { stype: 3, order: { store: { storeTypeCode: 4 } } },
      cmsData: {
        appearanceConfigDC: {
          appearance_config_dc: [{ skin_support_store_types: ['3'], skin_plus: '/home.png' }],
        },
        dinnerSkinPro: { dinnerSkin: [{ store_type: ['4'], skin_plus: '/table.png' }] },
      },
    },
  })
  expect(calculate_appearance_config({ ids, is_details_view: true })).toEqual(['/home.png'])
  expect(calculate_appearance_config({ ids, is_details_view: true, dinner: true })).toEqual(['/table.png'])
  // Without is_details_view the order's own skins are not used, and this state holds no others.
  expect(calculate_appearance_config({ ids })).toEqual([null])
})
