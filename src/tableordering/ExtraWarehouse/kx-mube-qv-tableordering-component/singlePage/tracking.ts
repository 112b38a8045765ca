/*
 * Turns the state of the sheet into the names and parameters of its tracking events. Clicks are
 * sent at once, while exposures are handed back to the caller as what `exposureOf` makes of them.
 * Most events share `commonParams`, and some replace or leave out parts of it.
 */
import { getSingleShowName } from '@table/menu/names'
import { tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import type { TableMenuItem } from '@table/wire/menuItem'
import { exposureOf, labelOf, TAB_LABELS } from '@/qv/product-detail/sheet/productEvents'
import type { ChoiceItem } from './choices'
import { rememberedAs, type SingleState } from './singleState'
import type { ShownLevel } from './specSelection'

/** What the sheet reports. None of it changes what the sheet does. */

const type = '套餐外'
const named = (food: TableMenuItem) => labelOf({ nameCn: getSingleShowName(food), linkId: food.linkId })

export const productParams = ({ group }: SingleState) => ({ type, product: named(group) })

/**
 * `subproduct` is the product itself here, not the variant; `reminderEvents` puts the variant in
 * its place. `tick` is "no" both when another way is remembered and when none is.
 */
const commonParams = (state: SingleState, tab: 0 | 1) => ({
  subproduct: named(state.group),
  type,
  tab: TAB_LABELS[tab],
  orderid: tableOrder()?.orderNo ?? '',
  tick: rememberedAs(state) === 'this' ? 'yes' : 'no',
  uniqueid: state.group.uniqueId ?? '',
  fversion: '20250122',
})

/**
 * One click goes to two receivers with the same parameters: `Tdsdk` gets the name with "_click"
 * added, `newOnEvent` gets it bare.
 */
function clicked(name: string, state: SingleState, tab: 0 | 1 = 0) {
  const params = commonParams(state, tab)
  Tdsdk.onEvent(`${name}_click`, '', params)
  newOnEvent(name, params, 'onClickEvent', { id: `${name}_${state.group.linkId}` })
}

export const back = (state: SingleState, tab: 0 | 1) => clicked('foodnorms_back', state, tab)

export const quantity = (state: SingleState, kind: 'add' | 'sub') =>
  clicked(kind === 'add' ? 'foodnorms_plus' : 'foodnorms_reduce', state)

export function condiment(state: SingleState, { name, linkId }: ChoiceItem) {
  // A tap on a condiment counts twice: as a general click on the options, and below with the
  // condiment's own name.
  clicked('foodnorms_norms', state)
  const params = {
    product: `${state.food.linkId}_${getSingleShowName(state.food)}`,
    type,
    sauce: `${name}_${linkId}`,
    uniqueid: state.food.uniqueId ?? '',
  }
  // The random part gives taps on the same condiment different ids.
  newOnEvent('foodnorms_sauce', params, 'onClickEvent', { id: `foodnorms_sauce${Math.random()}` })
}

/** The reminder on a variant that has run out: as it is seen, and as it is pressed. */
export function reminderEvents(state: SingleState, subscribed: boolean) {
  const name = subscribed ? 'foodnorms_setupreminders' : 'foodnorms_arrivalnotice'
  // The spread has to come first, as `subproduct` from the common parameters is replaced by the
  // variant.
  const params = { ...commonParams(state, 0), product: named(state.group), subproduct: named(state.food) }
  // With both link ids in it, another variant of the same product gets an id of its own.
  const id = `${name}_${state.group.linkId}_${state.food.linkId}`
  return {
    seen: exposureOf(name, params, id),
    pressed: () => newOnEvent(name, params, 'onClickEvent', { id }),
  }
}

export function specExposure({ group, food }: SingleState, { specDetails }: ShownLevel) {
  // An option without a `filterName` is reported by its label.
  const {
    specLabel,
    filterName = specLabel,
    specCode,
  } = specDetails.find(({ isSelected }) => isSelected) ?? {}
  const params = {
    uniqueid: food.uniqueId ?? '',
    product: named(group),
    subproduct: named(food),
    ispizza: food.tdKeyExtAttributeValues?.basic_category?.endsWith('bisa') ? 'Y' : 'N',
    combo: '',
    pizzabase: `${filterName}_${specCode}`,
    type,
  }
  // The id holds the product only, so it stays the same when the variant changes.
  return exposureOf('foodnorms_defaultpizzabase', params, `tabName${group.linkId}`)
}

/**
 * `index` counts from zero: the first of three pictures is reported as "1_3". The id ends in a
 * random number from 1000 to 9999.
 */
export const longPicture = ({ food }: SingleState, index: number, count: number) =>
  exposureOf(
    'foodnorms_belowlongpicture',
    { type, num: `${index + 1}_${count}`, product: named(food), uniqueid: '' },
    `foodnorms_belowlongpicture_${1000 + Math.floor(9000 * Math.random())}`,
  )
