import { isMobile } from '@/common/base-core/utilities/isMobile'
import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import type {} from '@/qv/address/core/calls'
import type {
  AddressStoresQuery,
  NewAddress,
  SavedAddress,
  StoreCheck,
  StoreQuery,
} from '@/qv/address/core/wire'
import { withChanges } from '../formChanges'
import type { Chain } from '../model/chain'
import { cityAt } from '../model/cities'
import type { Member } from '../model/members'
import { Refusal } from '../model/Refusal'
import { bookingFault, deliveryMinutes, findStore, storesServing } from '../model/storeRules'
import type { Store } from '../model/stores'
import { orderingFamily } from './ordering/family'
import { poisAround } from './places'
import {
  addressRecord,
  chooseStores,
  deliveringRecord,
  fullBookingTime,
  nearestStoreRecord,
  storeRecord,
  storeTypes,
} from './storeRecords'
import { hasProduct, knownStore, positionOf } from './stores'

type Address = Member['addresses'][number]

const mostAddresses = 10
const labels: Address['label'][] = ['家', '公司', '学校']

const outOfRange = () => new Refusal(40301, '此地址不在配送范围之内')

function destination(query: Partial<StoreQuery>): LatLng {
  const position = positionOf(query)
  if (!position) throw new Refusal(40001, '缺少地址的位置')
  return position
}

function checked(chain: Chain, given: NewAddress | undefined): Omit<Address, 'id'> {
  const text = (value: unknown) => String(value ?? '').trim()
  const [name, phone, place] = [given?.name, given?.phone, given?.mainAddress].map(text)
  const position = toLatLng(given?.latitude, given?.longitude)
  if (!place || !position) throw new Refusal(40001, '请选择送餐地址')
  if (!name) throw new Refusal(40001, '请填写联系人姓名')
  if (!isMobile(phone)) throw new Refusal(40001, '请填写正确的手机号')
  const city = cityAt(position)
  if (!city || storesServing(chain, position).length === 0) throw outOfRange()
  return {
    name,
    phone,
    place,
    room: text(given?.supplementalAddress),
    gender: given?.gender === 1 || given?.gender === 2 ? given.gender : 0,
    label: labels.find((label) => label === given?.label) ?? '',
    gbCityCode: city.gbCode,
    changedAt: chain.now(),
    ...position,
  }
}

function twinOf(member: Member, address: Omit<Address, 'id'>, exceptId?: string): SavedAddress | undefined {
  const facts = ['place', 'room', 'name', 'phone'] as const
  const twin = member.addresses.find(
    (other) =>
      other.id !== exceptId &&
      facts.every((fact) => other[fact] === address[fact]) &&
      metresBetween(other, address) < 100,
  )
  return twin && { addressId: twin.id, exist: true }
}

function ownAddress(member: Member, id: unknown): Address {
  const address = member.addresses.find((each) => each.id === id)
  if (!address) throw new Refusal(40402, '地址不存在或已被删除')
  return address
}

function check(chain: Chain, store: Store, query: StoreQuery): Omit<StoreCheck, 'store'> {
  const time = Number(query.bookingTime) || 0
  if (store.state === 'closed') return { checkResult: 4, checkMsg: '餐厅暂停营业' }
  if (!storesServing(chain, destination(query)).includes(store))
    return { checkResult: 1, checkMsg: '此地址不在该餐厅的配送范围之内' }
  if (!bookingFault(store, time, 1, chain.now())) return { checkResult: 0 }
  return time
    ? { checkResult: 3, checkMsg: '该餐厅无法在所选时间送达' }
    : { checkResult: 2, checkMsg: '餐厅当前未营业' }
}

/** The address book, who delivers where and when, and the places around a position. */
export function addressesApi(chain: Chain) {
  let added = 0

  function storesFor({ linkId, ...query }: AddressStoresQuery) {
    const to = destination(query)
    const stores = storesServing(chain, to).filter(
      (store) => store.state !== 'closed' && (!linkId || hasProduct(chain, store, linkId)),
    )
    return { stores: stores.map((store) => deliveringRecord(store, chain, to)) }
  }

  return orderingFamily(chain, {
    '/api/v2/customer/getCustomerByUserId': ({ member }) => ({
      customerId: member.userCode,
      phone: member.phone,
      addressMaxNumber: mostAddresses,
      addressList: member.addresses
        .toSorted((one, other) => other.changedAt - one.changedAt)
        .map((address) => ({ ...addressRecord(address), inRange: storesServing(chain, address).length > 0 })),
    }),
    '/api/v2/customer/addAddress': ({ params, member }) => {
      const address = checked(chain, params.address)
      const twin = twinOf(member, address)
      if (twin) return twin
      if (member.addresses.length >= mostAddresses)
        throw new Refusal(40302, '对不起！您的送餐地址条数已到达上限！如有需要请修改其他送餐地址！')
      const id = `${member.userCode}-N${++added}`
      member.addresses.push({ id, ...address })
      return { addressId: id, exist: false }
    },
    '/api/v2/customer/updateAddress': ({ params, member }) => {
      const kept = ownAddress(member, params.address?.id)
      const { id } = kept
      const address = checked(chain, withChanges(params.address, addressRecord(kept)))
      const twin = twinOf(member, address, id)
      if (twin) return twin
      // A new record, so that orders keep the address they went to.
      member.addresses = member.addresses.map((each) => (each.id === id ? { id, ...address } : each))
      return { addressId: id, exist: false }
    },
    '/api/v2/customer/deleteAddress': ({ params, member }) => {
      member.addresses = member.addresses.filter(({ id }) => id !== params.addressId)
      return {}
    },

    '/api/v2/misc/getNearestStore': ({ params }) =>
      nearestStoreRecord(chain, destination(params), {
        only: params.filterStoreCode,
        prefer: params.addressAndStoreEarly?.storeCode,
        bookingTime: Number(params.bookingTime) || 0,
      }),
    '/api/v2/misc/validateCustomerAddress': ({ params }) => {
      if (storesServing(chain, destination(params)).length === 0) throw outOfRange()
      return {}
    },
    '/api/v2/misc/checkByAddressStores': ({ params }) => {
      const store = knownStore(chain, params.storeCode)
      return { store: storeRecord(store, chain, destination(params)), ...check(chain, store, params) }
    },
    '/api/v2/misc/getStoresByAddress': ({ params }) => storesFor({ ...params, linkId: undefined }),
    '/api/v3/menuStore/getInstockStoresDelivery': ({ params }) => storesFor(params),
    '/api/v3/misc/batchSearchStoreDatils': ({ params }) => {
      const wanted = params.linkIdAppoint ?? params.linkId
      const kinds = params.stypeClassIdConfig as Record<string, { kind?: string } | undefined> | undefined
      const stores = (params.stores ?? []).flatMap(({ storeCode }) => findStore(chain, storeCode) ?? [])
      const details = stores.map((store) => {
        const inStock = chain.menu(store).products.filter(({ linkId }) => !store.soldOut.has(linkId))
        const sought = inStock.filter(({ linkId }) => linkId === wanted)
        const typical = inStock.filter(({ kind }) => kind === kinds?.[storeTypes[store.format]]?.kind)
        const products = [...new Set([...sought, ...typical, ...inStock])]
          .slice(0, 4)
          .map(({ linkId, name, picture, price }) => ({ linkId, showNameCn: name, imageUrl: picture, price }))
        return [store.code, { deliveryTime: deliveryMinutes(store, positionOf(params)), products }]
      })
      return Object.fromEntries(details)
    },
    '/api/v2/general/getFullBookingTimeByPosition': ({ params }) => {
      const { ordinary, zap } = chooseStores(chain, destination(params), { only: params.filterStoreCode })
      return { fullBookingTime: fullBookingTime(params.stypeInclude ? zap : ordinary, chain.now()) }
    },

    '/api/v2/city/getPlaceAround': ({ params: { location, radius, offset, page } }) => ({
      pois: poisAround(location, radius).slice((page - 1) * offset, page * offset),
    }),
    '/api/v2/city/pointBubble': ({ params: { location, radius } }) => ({
      poi: poisAround(location, radius)[0],
    }),
  })
}
