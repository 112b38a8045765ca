interface TableOrderKeys {
  orderId: string
  storeCode?: string
  orderNumber?: string
  historyOrderDataFlag?: boolean | string
  refillOrderNumbers?: string[]
}

/** The parameters with which the order's page is opened for a table order. */
export function skipDetail({
  orderId,
  storeCode,
  orderNumber,
  historyOrderDataFlag,
  refillOrderNumbers,
}: TableOrderKeys) {
  const known = Object.entries({
    storeCode,
    orderNumber,
    historyOrderDataFlag,
    refillOrderNumbers: refillOrderNumbers && JSON.stringify(refillOrderNumbers),
  }).filter(([, value]) => value)
  return { orderId, type: 2, ...Object.fromEntries(known) }
}
