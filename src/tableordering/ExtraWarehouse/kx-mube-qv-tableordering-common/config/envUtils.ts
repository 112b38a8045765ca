import { register } from '@/common/base-core/moduleRegistry'
import { tablePages } from './pages'

/** What differs between the platforms on which one can order at a table. */

/** Scenes of which the app may send news, once the customer has agreed. */
const subscriptionScenes = [
  ...['takeout_box', 'delivery_box', 'dinein_box', 'delivery_bbc', 'takeout_bbc', 'dinein_bbc'],
  ...['takeout_pay', 'delivery_pay', 'dinein_pay', 'restock_notification_sm'],
].map((scene) => `wq_wemini_${scene}`)

export const isMemberWeapp = () => false
/** The build whose menu may be that of a test channel. */
export const getBuildEnvValueMapping = () => 'uat'
export const getOrderDetailPageName = () => tablePages.orderDetail
export const getInterConnectionKeyMap = (key: string) => subscriptionScenes.find((scene) => scene === key)
export const getInterConnectionMiniId = (id: string) => id
export const getInterConnectionOpenId = (id: string) => id
export const getCashierBusinessApp = (code: string) =>
  ['QVHS', 'QVDI_CO', 'QVDI'].find((each) => each === code)

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsEnvUtils', {
  isMemberWeapp,
  getBuildEnvValueMapping,
  getOrderDetailPageName,
  getInterConnectionKeyMap,
  getInterConnectionMiniId,
  getInterConnectionOpenId,
  getCashierBusinessApp,
})
