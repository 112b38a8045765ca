import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { convertCmsData } from '@/qv/orderDetails/model/converters'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import type { OtherContent } from '@/qv/orderDetails/wire/content'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { DataControl } from './DataControl'
import type { CmsData } from './slice'

function whatCanBeHad<Data>(asked: Promise<{ data: Data }>): Promise<Data | undefined> {
  return asked.then(
    ({ data }) => data,
    (error) => {
      if (orderDetailTraits.contentAllOrNothing) throw error
      console.warn('getCustomCmsData', error)
      return undefined
    },
  )
}

/** What the editors have set for the pages of this order. */
export async function getCustomCmsData({ gbCityCode, storeCode }: OrderRecord): Promise<CmsData> {
  const type = DataControl.getCurrentType()
  const place = { gbCityCode: gbCityCode || '0', storeCode }
  const other = <Key extends keyof OtherContent>(key: Key) =>
    whatCanBeHad(OrderDetailApi.getOthersAdConfig(key, place))
  const skinKey = type === ORDER_TYPE.TABLE ? 'dinnerSkinPro' : 'appearanceConfigDC'
  const [custom, skin, common, initial] = await Promise.all([
    whatCanBeHad(OrderDetailApi.getCustomCms(place)),
    other(skinKey),
    other('qvComConfig'),
    other('qvInitialData'),
  ])
  const content: CmsData = {
    ...custom?.orderdetail?.data,
    qvOrderDetailNewsSubscriptio: custom?.qvOrderDetailNewsSubscriptio?.data,
    [skinKey]: custom && skin,
    appVipX: common?.appSubX?.[0]?.appSubXIcon,
    appCouponTag: initial?.qvCommonData?.[0]?.appCouponTag,
  }
  return convertCmsData(content, type)
}
