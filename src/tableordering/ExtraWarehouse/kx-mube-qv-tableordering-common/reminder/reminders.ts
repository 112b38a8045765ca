import { register } from '@/common/base-core/moduleRegistry'
import { lostText } from '@/common/network/requestResult'
import {
  type ArrivalReminderAdapter,
  createArrivalReminders,
  type ReminderRequest,
} from '@/qv/ordering-shared/arrival-reminder/reminders'
import { Api } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/api'
import { channelId } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/channel'
import { tableRequest } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/request/tableRequest'
import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { tableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { showToast } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { handleClickLoginButton } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/login'

/** "Tell me when it is back", on a product that is sold out in the table's restaurant. */

async function requestArrivalReminder(param: ReminderRequest) {
  const { code, data, message } = await tableRequest({
    url: Api.arrivalReminder,
    param,
    showLoading: false,
    confirm: false,
  }).catch((error) => ({ code: -1, data: undefined, message: lostText(error) }))
  if (code !== 0) return { success: false, errorMessage: message }
  const answer = String(data?.isSuccess)
  return { success: answer === 'true', isSuccessFalse: answer === 'false' }
}

const reminders = createArrivalReminders({
  situation() {
    const { storeCode, storeName } = tableOrder()?.store ?? {}
    return { userKey: diner().userCode, channelId: channelId.rn, storeCode, storeName, scene: 'scan' }
  },
  login: handleClickLoginButton,
  request: requestArrivalReminder,
  toast: (message) => showToast(message),
})
export const { subscribeArrivalReminderStatusChange } = reminders

/** A dish has one reminder here, whether it is looked for on the menu or within a set meal. */
export function createArrivalReminderAdapter(): ArrivalReminderAdapter {
  const adapter = reminders.createArrivalReminderAdapter()
  return { ...adapter, withContext: () => adapter }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonServiceArrivalReminder', {
  createArrivalReminderAdapter,
  subscribeArrivalReminderStateChange: subscribeArrivalReminderStatusChange,
})
