import { md5 } from '@/common/network/crypto'
import { secretarySigningKey } from '@/common/network/deployment'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { hostPage } from '@/qv/ordering/core/secretary'
import { readRememberedCart } from '@/qv/ordering/state/cart/rememberedCart'
import type { Call } from '@/qv/ordering/wire/calls'
import type { CartPlace, StartParams, StartReply } from '@/qv/ordering/wire/start'

/** The calls that answer a position with a store, a cart and a menu. */

declare module '@/qv/ordering/wire/calls' {
  interface OrderingCalls {
    '/api/v2/init/bandan/delivery': Call<object, StartReply & { sessionId: string }>
  }
}

export interface StartPosition {
  latitude?: number | string
  longitude?: number | string
  addressId?: string
  /** The store that a membership card was offered for. */
  primeStoreCode?: string
  place?: CartPlace
}

const geoLocationOf = ({ longitude, latitude }: StartPosition) => ({
  lng: longitude?.toString(),
  lat: latitude?.toString(),
})

function commonStartParams({ primeStoreCode, place }: StartPosition): Omit<StartParams, 'body'> {
  const cartItems = DataControl.getValue('canRememberShopCartProduct') ? readRememberedCart().cartItems : []
  return {
    includeStypes: DataControl.getValue('includeStypes'),
    primeStoreCode,
    place,
    ...(cartItems.length > 0 && { cartItems }),
  }
}

/** Only the address and its store, without cart and menu. */
export function doLbsStore({ longitude, latitude, addressId }: StartPosition, loading = false) {
  const includeStypes = DataControl.getValue('includeStypes')
  const { lng: mylng = '', lat: mylat = '' } = geoLocationOf({ longitude, latitude })
  return orderingApi.lbsStore({ addressId, mylng, mylat, includeStypes }, loading)
}

export function doCombineDelivery(position: StartPosition, loading = false) {
  const body = { geoLocation: { ...geoLocationOf(position), addressId: position.addressId } }
  const retentionAddressId = DataControl.getValue('retentionAddressId')
  return orderingApi.combineDelivery({ body, retentionAddressId, ...commonStartParams(position) }, loading)
}

export function doCombinePreOrder(position: StartPosition, loading = false) {
  const body = { geoLocation: geoLocationOf(position), callScene: 'appScene' }
  return orderingApi.combinePreOrder({ body, ...commonStartParams(position) }, loading)
}

function signatureOf(pairs: Record<string, string | number | undefined>): string {
  const signed = Object.entries({ ...pairs, key: secretarySigningKey }).filter(
    ([, value]) => value || Number.isFinite(value),
  )
  return md5(signed.map(([name, value]) => `&${name}=${value}`).join('')).toUpperCase()
}

/** An operator orders for a customer: the operator's page says for whom, from where and to where. */
export async function initBandanDelivery(_position?: unknown, loading = false) {
  const [operator, store, user, enterprise, address, bookingDate, moveType] = await Promise.all([
    hostPage.getOperator<string>(),
    hostPage.getStore<{ storecode?: string } | undefined>(),
    hostPage.getUser<{ userId?: string; token?: string } | undefined>(),
    hostPage.getEnterpriseInfo<{ enterpriseCode?: string; enterpriseName?: string } | undefined>(),
    hostPage.getAddress(),
    hostPage.getBookingDate(),
    hostPage.getMoveType(),
  ])
  const signed = {
    enterpresCode: enterprise?.enterpriseCode,
    storeCode: store?.storecode,
    operator,
    userId: user?.userId,
  }
  const request = {
    ...signed,
    address,
    store,
    user,
    enterpresName: enterprise?.enterpriseName,
    bookingDate,
    moveType,
    customerToken: user?.token,
    signature: signatureOf(signed),
  }
  return FetchUtil.post('/api/v2/init/bandan/delivery', request, { loading })
}
