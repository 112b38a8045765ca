import type { Thunk } from '@/common/base-core/store/store'
import { storageOwner } from '@/platform/customerStorage'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import { PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { dataOf } from '@/qv/ordering/core/replyData'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import { LIGHT_TAKE_TYPE, STORE_TIMEOUT_TYPE } from '@/qv/ordering/wire/codes'
import { confirmCart } from './changeCart'
import { refreshOffers } from './laterSteps'
import {
  cartState,
  doUpdateCartData,
  doUpdateSaveCartData,
  doUpdateTimeoutRewardInfo,
  type PackingChoice,
} from './slice'

function orderingStore() {
  const { currentStore } = storeData()
  const { storecode, storeCode, ...record } = { ...currentStore, ...currentStore.store }
  return { ...record, storeCode: storecode || storeCode, storeType: record.storeType?.toString() }
}

function promisesTime(): boolean {
  const [given, promising]: [string | undefined, string[]] = DataControl.isDeliveryBrand()
    ? [orderingStore().timeoutType, Object.values(STORE_TIMEOUT_TYPE)]
    : [
        cartState().cartInfo?.orderExtraInfo?.lightTakeType,
        [LIGHT_TAKE_TYPE.LT_REWARD, LIGHT_TAKE_TYPE.UN_LT_REWARD],
      ]
  return promising.includes(given ?? '')
}

/** What the customer gets when the food is late. */
export const doGetTimeoutReward = (): Thunk<Promise<void>> => async (dispatch) => {
  const { storeCode, storeType, timeoutType } = orderingStore()
  const request = { orderId: cartState().cartInfo?.id, storeCode, storeType, timeoutType }
  const isOffered = initialData().userInfo?.token && promisesTime()
  const reward = isOffered ? dataOf(await orderingApi.getTimeoutReward(request))?.[0] : undefined
  dispatch(
    doUpdateTimeoutRewardInfo(
      reward ? { campaignName: reward.textMessage, detailDescription: reward.detailDescription } : {},
    ),
  )
}

export const doQuerySettleData =
  (key = 'qvSettleData', gbCityCode?: string, storeCode?: string): Thunk<Promise<void>> =>
  async (dispatch) => {
    const own = orderingStore()
    const request = { key, gbCityCode: gbCityCode ?? own.gbCityCode, storeCode: storeCode ?? own.storeCode }
    const records = dataOf(await orderingApi.queryCms(request))
    const content = records?.[DataControl.isDeliveryBrand() ? 'qvDeliverySettleData' : 'qvTakeoutSettleData']
    dispatch(doUpdateSaveCartData(content?.[0] ?? {}))
  }

const PACKINGS = ['tableware', 'thermalBag'] as const
type Packing = (typeof PACKINGS)[number]

const WANTED = 1
const NOT_WANTED = 2
const defaultKey = (packing: Packing) => `SETTLEMENT_DEFAULT_${packing}${storageOwner() ?? ''}`

/** What the customer wants with every order from now on; without a wish they are asked each time. */
export function setPackingDefault(packing: Packing, wanted?: boolean) {
  setStorageSync(defaultKey(packing), wanted === undefined ? '' : wanted ? WANTED : NOT_WANTED)
}

export function getPackingDefault(packing: Packing): boolean | undefined {
  const stored = getStorageSync(defaultKey(packing))
  return stored === WANTED || stored === NOT_WANTED ? stored === WANTED : undefined
}

const costs = (packing: Packing) => Boolean(cartState().saveCartData[packing]?.price)
const isCharged = (packing: Packing) =>
  cartState().cartInfo?.items.some(({ lineKind }) => lineKind === packing)

/** Nothing that costs counts as wanted before its fee is in the cart. */
function startingChoice(packing: Packing): PackingChoice | undefined {
  if (isCharged(packing)) return 1
  const wanted = getPackingDefault(packing)
  if (wanted === false) return 0
  if (costs(packing)) return -1
  return wanted ? 1 : undefined
}

/** What is added to an order travels in the bag that it has. */
export const comesInBag = (packing: Packing) => packing === 'thermalBag' && cartState().appendInfo.isAppending

async function chargeWantedPacking() {
  const due = PACKINGS.filter(
    (packing) => costs(packing) && getPackingDefault(packing) && !isCharged(packing) && !comesInBag(packing),
  )
  if (!due.length) return
  const request = Object.fromEntries(due.map((packing) => [packing, true]))
  const { code } = await confirmCart(request, { tell: () => true })
  if (code === 0)
    void refreshOffers({ isGetSmartOrderYellowTips: true, isGetVGold: true }, { loading: false })
}

interface PackingChoices {
  tablewareValue?: number
  thermalBagValue?: number
}

const isChoice = (value?: number): value is PackingChoice => value === -1 || value === 0 || value === 1

/** With -1 the settlement page starts from the customer's standing wishes. */
export const updateTablewareAndThermalBag =
  (given: -1 | PackingChoices): Thunk<Promise<void>> =>
  async (dispatch) => {
    if (given === -1) {
      if (topPageType() !== PAGE_TYPE.SETTLEMENT) return
      await chargeWantedPacking()
    }
    const { tablewareValue, thermalBagValue } =
      given === -1
        ? { tablewareValue: startingChoice('tableware'), thermalBagValue: startingChoice('thermalBag') }
        : given
    if (isChoice(tablewareValue)) dispatch(doUpdateCartData({ keepTablewareValue: tablewareValue }))
    if (isChoice(thermalBagValue)) dispatch(doUpdateCartData({ thermalBagValue }))
  }
