import type { DeliveryAddress } from '@/qv/address/core/wire'

/** A name with its middle hidden. */
export function hideInfo(text: unknown): string {
  const letters = typeof text === 'string' ? [...text] : []
  if (letters.length < 2) return letters.join('')
  if (letters.length === 2) return `${letters[0]}*`
  return letters[0] + '*'.repeat(Math.min(letters.length - 2, 3)) + letters.at(-1)
}

export const hidePhone = (phone?: string | number | null) =>
  String(phone || '').replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2')

/** An address as customers read it: the place, and who takes the food there. */
export const addressLines = ({
  mainAddress = '',
  supplementalAddress = '',
  name,
  phone,
}: Partial<DeliveryAddress> = {}): [place: string, receiver: string] => [
  mainAddress + supplementalAddress,
  [name, hidePhone(phone)].filter(Boolean).join(' '),
]

export const hideNumber = (value: string | number) => String(value).replace(/\d/g, '*')

export function safeDecodeURI(text: string): string {
  try {
    return text && decodeURI(text)
  } catch {
    return text
  }
}

export interface Contact {
  /** The name. */
  title: string
  /** The phone. */
  subTitle: string
}

interface BubbleOptions {
  addressList?: DeliveryAddress[]
  uniqByKey?: keyof DeliveryAddress
  maxNum?: number
}

/** The people that the customer has had food sent to, the latest first. */
export function formatAddressListForBubble({
  addressList = [],
  uniqByKey = 'phone',
  maxNum = 3,
}: BubbleOptions): Contact[] {
  const isSame = (one: DeliveryAddress, other: DeliveryAddress) =>
    one[uniqByKey] === other[uniqByKey] && (uniqByKey !== 'name' || one.phone === other.phone)
  return addressList
    .filter((address, index) => addressList.findIndex((other) => isSame(address, other)) === index)
    .sort((one, other) => (other.modifyDate ?? 0) - (one.modifyDate ?? 0))
    .slice(0, maxNum)
    .map(({ name, phone }) => ({ title: name, subTitle: phone }))
}
