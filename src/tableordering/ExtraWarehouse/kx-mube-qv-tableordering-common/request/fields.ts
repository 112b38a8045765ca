import { channel, channelId } from '@table/config/channel'
import { Reporter } from '@table/exception/Reporter'
import { knownDiner } from '@table/state/global/diner'
import { tableGlobal } from '@table/state/global/slice'
import { tableOrder } from '@table/state/orders/slice'
import { thirdIdOf } from '@table/utils/thirdId'
import { isChange, type TableCall } from '@table/wire/calls'
import { nav } from '@/common/base-core/nav'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { encryptFields } from '@/common/network/encryptedFields'

export type Fields = Record<string, unknown>

/** These know no version of the order. */
const withoutSnapshot: ReadonlySet<TableCall> = new Set<TableCall>([
  'queryAvailableCounpons',
  'usePromotion',
  'exposurePromotion',
  'queryOrderPromotionTips',
  'queryPrime',
  'orderOneMore',
  'queryRegularOrder',
  'queryCouponDetail',
  'queryActivityByActivityId',
])

/**
 * What the caller asks, with who asks and which version of the table's order they see; another order has versions of its
 * own. A change has a number of its own.
 */
export async function completedFields(key: TableCall, param: Fields): Promise<Fields> {
  const [device, { token }] = await Promise.all([getDeviceInfoCached(), knownDiner()])
  const { orderId, orderSnapId } = tableOrder() ?? {}
  const isOfTable = !param.orderId || param.orderId === orderId
  const knowsVersion =
    orderSnapId !== undefined && isOfTable && !withoutSnapshot.has(key) && !param.isToAddFood
  return {
    ...(token && { token }),
    ...(isChange(key) && { requestId: crypto.randomUUID() }),
    ...param,
    ...(knowsVersion && { orderSnapId }),
    thirdId: thirdIdOf(device.deviceId),
  }
}

/** By the record that holds it, where the phone number lies. */
const phonePlaces = [
  ['leaguerPhone', 'leaguerPhone'],
  ['userinfo', 'userinfo.leaguerPhone'],
  ['user', 'user.leaguerPhone'],
]

/** The phone number travels encrypted, or not at all. */
export async function bodyOf(fields: Fields): Promise<string> {
  const [, place] = phonePlaces.find(([name]) => fields[name] !== undefined) ?? []
  const encodeList = place ? [place] : []
  const body = { ...fields, encodeList, secretKey: 'qv', isFromCustomerClient: true }
  if (!place) return JSON.stringify(body)
  const copy = structuredClone(body)
  try {
    await encryptFields(copy, encodeList)
    return JSON.stringify(copy)
  } catch (error) {
    console.warn('DES 加密异常', error)
    return JSON.stringify(copy, (name, value) => (name === 'leaguerPhone' ? undefined : value))
  }
}

export function headersOf(storecode: string): Record<string, string> {
  const { deviceId, thirdId, userInfo } = tableGlobal()
  const now = new Date()
  const [, version = ''] = /ExtraWarehouse: ([^;]*);/.exec(Reporter.getGitStr()) ?? []
  return {
    'content-type': 'application/json;charset=UTF-8',
    storecode,
    'Order-ID': tableOrder()?.orderId ?? '',
    'Channel-Name': channel.rn ?? '',
    'Channel-ID': channelId.rn ?? '',
    'Device-ID': deviceId,
    'Page-ID': nav.curPageName ?? '',
    timestamp: String(now.getTime()),
    'front-time': `${formatTime(now)}.${now.getMilliseconds()}`,
    'front-thirdId': thirdId,
    'front-token': userInfo.token ?? '',
    Accept: 'application/json',
    'front-ver': version,
  }
}
