import { addDays, dayOf } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { type LatLng, metresBetween } from '@/platform/geo'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type { CityRecord, StoreRecord, StoreReminders, TimesByDay } from '@/qv/stores/core/wire'
import type { Chain } from '../model/chain'
import { type City, findCity } from '../model/cities'
import type { Member } from '../model/members'
import { deliveryReach } from '../model/orders'
import {
  bookableDays,
  bookingFault,
  bookingRanges,
  deliveryMinutes,
  isAllDay,
  isOpenAt,
  isWithinHours,
  minutesUntilClosing,
  nearestStores,
  neighboursOf,
  pickupsEnd,
  slotMinutes,
  storesServing,
} from '../model/storeRules'
import type { Store } from '../model/stores'

export const storeTypes = { ordinary: '1', zap: '28', burger: '39', skewer: '40' }
const dayPartCodes = { 早餐: 1, 午餐: 2, 下午茶: 3, 晚餐: 4, 夜宵: 5 }
const newsStates = { upgrading: 3, new: 4, busy: 7 }

/** The codes of the part of the day in which it is now, if the store is open. */
export function dayPartsAt({ dayParts }: Store, time: number): string[] {
  const clock = formatTime(time, 'hh:mm')
  return dayParts
    .filter(({ from, to }) => from <= clock && clock < to)
    .map(({ name }) => String(dayPartCodes[name]))
}

/** The app knows no "24:00". */
const withinDay = (clock: string) => (clock === '24:00' ? '23:59' : clock)

export function cityRecord({ code, gbCode, name, nameEn, latitude, longitude }: City): CityRecord {
  return {
    cityCode: code,
    gbCityCode: gbCode,
    cityNameZh: name,
    cityNameEn: nameEn,
    districtCode: '',
    districtName: '',
    latitude: String(latitude),
    longitude: String(longitude),
  }
}

function reminders(store: Store, chain: Chain): StoreReminders {
  const now = chain.now()
  if (store.state === 'closed')
    return { tipType: 24, tipTypeV2: 24, tipState: 6, boolCloseTag: true, storeStatus: '餐厅暂停营业' }
  if (!isOpenAt(store, now)) {
    const boolOutHours = !isWithinHours(store, now)
    const storeStatus = boolOutHours ? `休息中，${store.opens}开始营业` : '餐厅当前仅接受预约'
    const boolBreakfast = boolOutHours && store.dayParts.some(({ name }) => name === '早餐')
    const tipTypeV2 = bookingRanges(store, 1, now).flat().length > 0 ? 22 : 25
    return { tipType: 22, tipTypeV2, tipState: 5, boolOutHours, boolBreakfast, storeStatus }
  }
  const nearEndForbid = bookingFault(store, 0, 2, now) !== undefined
  return {
    tipType: 1,
    tipTypeV2: 1,
    tipState: store.news && newsStates[store.news],
    nearEndRemind: !nearEndForbid && minutesUntilClosing(store, now) <= 30,
    nearEndForbid,
    storeStatus: nearEndForbid ? '餐厅当前仅接受预约' : undefined,
    dense: neighboursOf(chain, store).length > 0,
  }
}

/** A store as every reply tells of it; with `from`, also how far it is. */
export function storeRecord(store: Store, chain: Chain, from?: LatLng): StoreRecord {
  const now = chain.now()
  const city = findCity(store.gbCityCode)
  const bookingArr = bookingRanges(store, 2, now)
  return {
    storecode: store.code,
    storeCode: store.code,
    storename: store.name,
    address: store.address,
    phone: store.phone,
    lat: String(store.latitude),
    lng: String(store.longitude),
    distance: from && Math.round(metresBetween(store, from)),
    stype: storeTypes[store.format],
    storeType: storeTypes[store.format],
    typeCode: store.counterOf ? 'J' : store.format === 'ordinary' ? 'H' : 'Q',
    marketcode: city?.nameEn,
    cityCode: city?.code,
    gbCityCode: store.gbCityCode,
    cityName: city?.name,
    status: store.state === 'closed' ? 3 : 1,
    starttime: store.opens,
    endtime: isAllDay(store) ? store.opens : store.closes,
    pickupsEnd: pickupsEnd(store),
    dayParts: store.dayParts.map(({ name, from, to }) => ({
      dayPartCode: dayPartCodes[name],
      daypart_from: from,
      daypart_to: withinDay(to),
    })),
    bookingFlag: store.state === 'closed' ? 0 : 1,
    bookingInterval: slotMinutes,
    avaibileBookingDays: bookableDays - 1,
    bookingStarttime: store.opens,
    bookingEndtime: store.closes < store.opens ? '23:59' : withinDay(store.closes),
    bookingExt: {
      boolImmediate: !bookingFault(store, 0, 2, now),
      boolToday: bookingArr[0].length > 0,
      boolTomorrow: bookingArr[1].length > 0,
      bookingArr,
      timeCur: now,
    },
    bookingMerge: {
      disable: store.state === 'closed',
      bookingNextStarttime: bookingArr[1][0]?.slice(0, 5),
      bookingArr: bookingRanges(store, 1, now),
      range: deliveryReach,
    },
    bookingOffList: bookingArr.map((_, day) => ({
      offDay: store.state === 'closed' || store.daysOff.includes(day),
    })),
    deliveryTime: deliveryMinutes(store, from),
    timeoutType: store.timeoutType,
    reminders: reminders(store, chain),
    busyInfo: { busyType: store.news === 'busy' ? 2 : 0, showMenuBtn: true },
    labelCodes: store.services,
    storePic: {
      storeEnvirPic: ['门头', '街景'].map((title, index) => ({
        title,
        url: `/pictures/store/${store.code}-${index}.svg`,
      })),
    },
    subStores: store.dessertCounter && [storeRecord(store.dessertCounter, chain, from)],
  }
}

export function addressRecord(address: Member['addresses'][number]): DeliveryAddress {
  const city = findCity(address.gbCityCode)
  return {
    id: address.id,
    name: address.name,
    phone: address.phone,
    gender: address.gender,
    mainAddress: address.place,
    supplementalAddress: address.room,
    address: address.place + address.room,
    houseNumber: 9999,
    label: address.label,
    addrType: 1,
    cityCode: city?.code,
    cityName: city?.name,
    gbCityCode: address.gbCityCode,
    latitude: address.latitude,
    longitude: address.longitude,
    modifyDate: address.changedAt,
  }
}

/** A store for who has the food brought: its riders take orders until it closes. */
export function deliveringRecord(store: Store, chain: Chain, to: LatLng) {
  const record = storeRecord(store, chain, to)
  return { ...record, bookingExt: { ...record.bookingExt, boolImmediate: isOpenAt(store, chain.now()) } }
}

/** One store as the one that delivers to a position. */
function servingRecord(store: Store, chain: Chain, to: LatLng): NearestStore {
  const record = deliveringRecord(store, chain, to)
  const { reminders, bookingExt, bookingMerge, bookingOffList, bookingInterval, deliveryTime } = record
  if (store.state === 'closed') return { reminders }
  const terms = { reminders, bookingExt, bookingMerge, bookingOffList, bookingInterval, deliveryTime }
  return { storeCode: store.code, store: record, ...terms }
}

interface Wishes {
  /** This store and no other. */
  only?: string
  /** This store if it delivers there. */
  prefer?: string
  bookingTime?: number
}

/** The ordinary store and the ZAP store that an order to a position would go to. */
export function chooseStores(chain: Chain, to: LatLng, { only, prefer, bookingTime = 0 }: Wishes = {}) {
  const serving = storesServing(chain, to).filter(({ code }) => !only || code === only)
  const best = (stores: Store[]) =>
    stores.find(({ code }) => code === prefer) ??
    stores.find((store) => bookingFault(store, bookingTime, 1, chain.now()) !== 'outOfHours') ??
    stores.find(({ state }) => state !== 'closed') ??
    stores.at(0)
  return {
    ordinary: best(serving.filter(({ format }) => format !== 'zap')),
    zap: best(serving.filter(({ format, state }) => format === 'zap' && state !== 'closed')),
  }
}

/** Who delivers to a position, or why nobody does. */
export function nearestStoreRecord(chain: Chain, to: LatLng, wishes: Wishes = {}): NearestStore {
  const { ordinary, zap } = chooseStores(chain, to, wishes)
  const first = zap && zap.code === wishes.prefer ? zap : (ordinary ?? zap)
  if (!first) {
    const tipType = nearestStores(chain, to).length > 0 ? 11 : 21
    return { reminders: { tipType, tipTypeV2: tipType, storeStatus: '此地址不在配送范围之内' } }
  }
  const zapStore = zap && zap !== first ? servingRecord(zap, chain, to) : undefined
  return { ...servingRecord(first, chain, to), zapStore }
}

export function fullBookingTime(store: Store | undefined, now: number): TimesByDay {
  const days = (store?.fullTimes ?? []).map((times, ahead) => [dayOf(addDays(now, ahead)), times])
  return Object.fromEntries(days)
}
