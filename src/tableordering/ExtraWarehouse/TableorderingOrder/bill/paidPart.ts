import { sumOf } from '@/common/base-core/number'
import type { TableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'

/** Fen that a diner has paid already: who pays with stored value may leave the rest to others. */
export const paidPart = ({ tenderInfos = [] }: Pick<TableOrder, 'tenderInfos'>) =>
  sumOf(tenderInfos, ({ discountAmount = 0 }) => discountAmount)
