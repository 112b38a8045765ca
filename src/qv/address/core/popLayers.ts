/*
 * Prepares the options of the four address popups. The `prepare` methods first record the scene,
 * then give back the options, some with fields added, or undefined when there is too little to
 * offer. The time popup is the one that asks the server, and it does so after the scene has been
 * set on the shared `addressApi`.
 */
import { PopLayer } from '@/qv/ordering-shared/popups/PopLayer'
import { addressApi } from './addressApi'
import { getNearStore } from './getNearStore'
import { addressStorage } from './storage'
import type { DeliveryAddress, NearestStore } from './wire'

/** Only what the layers read; the popups get all that their opener gives. */
interface Options {
  sceneType?: string
  address?: Partial<DeliveryAddress> | null
  selfStoreList?: unknown[]
  allowSingleStore?: boolean
  soldOutEmptyType?: string
  nearestStore?: NearestStore | null
  filterStoreCode?: string
  preferForTime?: { prefer?: string }
  /** 1: a company's or its neighbours' order, which stays with its restaurant. */
  deliveryType?: number | string
}

function noteScene({ sceneType }: Options) {
  // An opener that names no scene puts it back to 'menu', so that of the previous popup does not
  // linger.
  addressApi.sceneType = sceneType ?? 'menu'
  addressStorage.setData({ scene: sceneType })
}

export class AddressPopLayer extends PopLayer<Options> {
  protected override prepare(options: Options) {
    noteScene(options)
    return { ...options, selectedAddressId: options.address?.id ?? '' }
  }
}

export class AddressSelfStorePopLayer extends PopLayer<Options> {
  protected override prepare(options: Options) {
    noteScene(options)
    const { soldOutEmptyType, selfStoreList = [], allowSingleStore } = options
    // A single store is no choice: a list of 1 gives undefined unless `allowSingleStore` is set,
    // while `soldOutEmptyType` lets even an empty list through.
    return soldOutEmptyType || selfStoreList.length >= (allowSingleStore ? 1 : 2) ? options : undefined
  }
}

export class AddressStorePopLayer extends PopLayer<Options> {
  protected override prepare(options: Options) {
    noteScene(options)
    return { ...options }
  }
}

export class AddressTimePopLayer extends PopLayer<Options> {
  protected override async prepare(options: Options) {
    noteScene(options)
    const { latitude, longitude } = options.address ?? {}
    const { filterStoreCode, preferForTime, deliveryType } = options
    const found =
      latitude && longitude && Number(deliveryType) !== 1
        ? await getNearStore({ latitude, longitude, filterStoreCode, prefer: preferForTime?.prefer })
        : null
    // A lookup that was skipped or found nothing falls back on the opener's store; the empty
    // object stands for having neither.
    const nearestStore = found ?? options.nearestStore ?? {}
    return Object.keys(nearestStore).length > 0
      ? { ...options, nearestStore, longitude, latitude }
      : undefined
  }
}
