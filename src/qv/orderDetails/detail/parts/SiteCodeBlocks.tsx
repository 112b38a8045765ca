import { InterconnectBanner } from '@/qv/Interconnection/InterconnectBanner'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { getInterConnectInfo } from '@/qv/orderDetails/model/interconnection'
import { isEnterpriseOrder } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { cancelStateList, PAGE_KEYS } from '@/qv/orderDetails/model/status/keys'
import { DataControl } from '@/qv/orderDetails/state/DataControl'

/** The marketing side's two places under an order that stands: the store's chat group, and the scene's picture. */
export function SiteCodeBlocks({ order }: { order: ShownOrder }) {
  const { orderItemsData: record, orderStatus, address, isFriendTake } = order
  const { key } = orderStatus
  const stands = key && key !== PAGE_KEYS.PAYING && !cancelStateList.includes(key)
  if (!stands || record.fullRefundInfo || isFriendTake || isEnterpriseOrder(record)) return null
  const { sitCodeType, interConnectType, sceneKey } = getInterConnectInfo(DataControl.getCurrentType())
  const storeInfo = {
    storeId: record.storeCode,
    storeName: address.storeName,
    orderType: interConnectType,
    channelId: record.channelId,
  }
  return (
    <>
      <InterconnectBanner sitCode={`hl_app_${sitCodeType}_banner`} storeInfo={storeInfo} />
      {sceneKey ? <InterconnectBanner sitCode={sceneKey} storeInfo={storeInfo} /> : null}
    </>
  )
}
