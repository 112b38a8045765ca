import type { FormChanges } from '@/common/base-core/utilities/changedFields'
import { actions } from '@/qv/address/core'
import { addressGeocoder } from '@/qv/address/core/addressGeocoder'
import type { NewAddress, SaveOutcome } from '@/qv/address/core/wire'
import { bulkDelivery } from '@/qv/address/services/bulkDelivery'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import type { AddressForm } from './addressForm'

type Spot = Pick<AddressForm, 'latitude' | 'longitude'>

/** Where the food is to go; nothing when no store delivers there. */
async function deliverableSpot(form: AddressForm): Promise<Spot | undefined> {
  const { mainAddress, supplementalAddress, addrType, id: addressId } = form
  if (!form.isStreet) return form
  const houseNumber = /^\d+/.exec(supplementalAddress.trim())?.[0] ?? ''
  const found = await addressGeocoder.getPositionByAddress(
    form.provinceCityDistrictAddresses + mainAddress + houseNumber,
  )
  if (!found) return form
  const location = Number(found.status) === 1 && found.geocodes?.[0]?.location
  if (!location) return
  const [longitude, latitude] = location.split(',')
  const query = { mylat: latitude, mylng: longitude, mainAddress, supplementalAddress, addrType, addressId }
  return (await actions.validateAddress(query)).code === 0 ? { latitude, longitude } : undefined
}

async function recordOf(form: AddressForm, { latitude, longitude }: Spot): Promise<NewAddress> {
  const { cityCode, gender, mainAddress, name, phone, houseNumber, supplementalAddress, label, addrType } =
    form
  const cityThere = () => actions.getCityInfo({ mylat: latitude, mylng: longitude }).catch(() => undefined)
  const gbCityCode = form.gbCityCode || (await cityThere())?.gbCityCode || ''
  return {
    gbCityCode,
    cityCode,
    longitude,
    latitude,
    gender,
    mainAddress,
    name,
    phone,
    houseNumber,
    supplementalAddress,
    address: mainAddress + supplementalAddress,
    label,
    addrType,
  }
}

/** Answers with nothing when the address is not saved; the customer has then been told why. */
export async function saveAddress(
  form: AddressForm,
  { isBulk = false, changed }: { isBulk?: boolean } & FormChanges = {},
): Promise<SaveOutcome | undefined> {
  const { id } = form
  let spot: Spot | undefined
  try {
    spot = await deliverableSpot(form)
  } catch {
    return void toastInMiddle('网络异常，请稍后再试')
  }
  if (!spot) return void toastInMiddle('此地址不在配送范围之内')
  const address = await recordOf(form, spot)
  if (isBulk) {
    const isSaved = await bulkDelivery.save({ ...address, id, ...form.restaurant })
    return isSaved ? { address: { ...address, id: id ?? '' }, isFrom: 'addEdit' } : undefined
  }
  const saving = id
    ? actions.editUserAddress({ address: { ...address, id, changed } })
    : actions.addUserAddress({ address })
  const reply = await saving.catch(() => undefined)
  if (reply?.code !== 0) return
  const { exist = false, addressId } = reply.data ?? {}
  toastInMiddle(exist ? '地址已存在请直接选用' : '保存成功')
  return { address: { ...address, id: addressId ?? id }, isExist: exist, isFrom: 'addEdit' }
}
