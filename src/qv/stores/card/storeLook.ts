import { colors } from '@/common/base-core/theme'
import { StoreTypeCodes } from '@/qv/stores/core/constants'
import type { StoreRecord } from '@/qv/stores/core/wire'

const plain: { color: string; tint: string } = { color: colors.kitRed, tint: '#fdeeee' }
const redK = { color: '#9d8054', tint: '#f8f3ea' }
const sweet = { color: '#52d2bc', tint: '#eefbf8' }

const looks: Record<string, typeof plain | undefined> = {
  [StoreTypeCodes.Coffee]: redK,
  [StoreTypeCodes.KBar]: redK,
  [StoreTypeCodes.DessertSub]: sweet,
  [StoreTypeCodes.DessertAlone]: sweet,
}

/** Coffee bars and dessert counters have colours of their own. */
export const storeLook = ({ typeCode = '' }: StoreRecord) => looks[typeCode] ?? plain
