import { md5 } from '@/common/network/crypto'
import { partnerSigningKey } from '@/common/network/deployment'

export function partnerSignature(orderId: string, userId: string): string {
  const pairs = Object.entries({ orderId, userId, key: partnerSigningKey }).filter(([, value]) => value)
  return md5(pairs.map(([name, value]) => `&${name}=${value}`).join('')).toUpperCase()
}
