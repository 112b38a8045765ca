import { actions } from '@/qv/address/core'
import type { DeliveryAddress, NearestStore, StoreDetail } from '@/qv/address/core/wire'
import { splitStores } from '@/qv/address/popups/addressStores'
import type { SelfStore, SelfStoreList } from '@/qv/ordering/services/selfStoreList'
import { getStoreTrackType } from '@/qv/ordering/services/storeRecords'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { hasBookableTime } from '@/qv/ordering/state/store/showInfos'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { kxEvent } from '@/qv/stores/core/tracking'
import type { StoreRecord } from '@/qv/stores/core/wire'

export type Product = StoreDetail['products'][number]

export interface SelfStoreParams extends Omit<SelfStoreList, 'storeList'> {
  info: {
    address: Partial<DeliveryAddress>
    storeCode?: string
    stype?: number | string
    bookingTime?: number
  }
  selfStoreList: SelfStore[]
  selfStoreAB?: string
  headerTitle?: string
  /** No store is marked at first. */
  requireConfirm?: boolean
  /** The product that is sold out at the current store. */
  sellOutLinkId?: string
  adaptiveHeight?: boolean
  sceneType?: string
  storeTypePopName?: string
  /** The customer has asked for another store: no other may take its place later. */
  isSelfChangeStore?: boolean
}

export const storeFamilies = () => initialData().cmsData.newStoreTypeNameList ?? []

export const pageTypeOf = ({ sceneType }: SelfStoreParams) => (sceneType === 'menu' ? 'menu' : 'confirmorder')

export const trackedOf = (params: SelfStoreParams, stype?: number | string) => ({
  scenetype: params.selfStoreAB === '1' ? 'A' : 'B',
  experimentID: params.selfStoreAB === '2' ? '重叠商圈A' : '重叠商圈B',
  type: getStoreTrackType(stype, storeFamilies()),
  stype,
  pagetype: pageTypeOf(params),
})

export function trackStoreSelection(
  store: SelfStore,
  product: Product | undefined,
  params: SelfStoreParams,
  tabname = '',
) {
  const isdefault = store.storeCode === params.selfStoreList[0]?.storeCode ? 'Y' : 'N'
  const common = { tabname, ...trackedOf(params, store.stype ?? store.storeType), isdefault }
  if (!product) return kxEvent('overlappingmerchantsfloating_selectstore', { params: common })
  kxEvent('overlappingmerchantsfloating_foodpicture', {
    params: { ...common, product: `${product.showNameCn ?? ''}_${product.linkId}` },
  })
}

function validatedStore(store: StoreRecord | undefined, tapped: SelfStore): NearestStore {
  if (!store?.storecode) return { store: tapped }
  const { bookingExt, bookingMerge, deliveryTime, storecode: storeCode } = store
  return {
    store,
    bookingExt,
    bookingMerge,
    deliveryTime,
    storeCode,
    storePublicSign: bookingExt?.storePublicSign,
  }
}

/**
 * Asks whether a store delivers at the time in force. With `callNext` a time has yet to be chosen. Where it
 * answers nothing or fails, the customer has been told why.
 */
export async function submitStoreChoice(
  store: SelfStore,
  product: Product | undefined,
  params: SelfStoreParams,
) {
  const { info, isSelfChangeStore, storeTypePopName, sceneType } = params
  if (!store.storeCode) return
  const linkIdSelfStore = product?.linkId ?? params.sellOutLinkId
  if (store.storeCode === info.storeCode) return { record: { nearestStore: null, linkIdSelfStore } }

  const {
    longitude = '',
    latitude = '',
    mainAddress,
    supplementalAddress,
    id: addressId,
    addrType,
  } = info.address
  const from = { mylng: longitude, mylat: latitude }
  const { data } = await actions.validateStore({
    ...from,
    bookingTime: info.bookingTime || '',
    storeCode: store.storeCode,
  })
  const validated = validatedStore(data.store, store)
  const storeCode = validated.storeCode ?? store.storeCode
  const filterStoreCode = isSelfChangeStore ? storeCode : undefined

  if (data.checkResult === 0) {
    const reply = await actions.getNearStoreForSelf({
      ...from,
      mainAddress,
      supplementalAddress,
      addressId,
      addrType,
      filterStoreCode,
      addressAndStoreEarly: { storeCode },
      bookingTime: info.bookingTime || undefined,
    })
    if (reply.code !== 0 || !reply.data) return
    return {
      record: {
        nearestStore: splitStores(reply.data).ordinary,
        bookingTime: info.bookingTime || 0,
        linkIdSelfStore,
      },
    }
  }
  if (![2, 3].includes(data.checkResult)) return void toastInMiddle(data.checkMsg || '校验失败')
  if (!hasBookableTime(validated.bookingMerge?.bookingArr))
    return void toastInMiddle(data.checkMsg || '无可预约时间')
  const preferForTime = { prefer: storeCode, sence: 'selfStorePop' }
  const forTime = {
    preferForTime,
    address: { longitude, latitude },
    storeTypePopName,
    sceneType,
    filterStoreCode,
  }
  return { record: { nearestStore: validated, linkIdSelfStore, ...forTime }, callNext: true }
}
