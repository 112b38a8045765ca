import type { TableOrder } from '@table/wire/order'

/** The kitchen starts when the order is paid; anywhere else the bill comes last. */
export const paysFirst = (order?: Pick<TableOrder, 'postFlag'> | null): boolean =>
  order?.postFlag === 0 || order?.postFlag === '0'
