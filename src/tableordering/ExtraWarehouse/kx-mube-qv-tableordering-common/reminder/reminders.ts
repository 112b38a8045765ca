import { lostText } from '@/common/network/requestResult'
import { resolveArrivalReminderErrorMessage } from '@/qv/ordering-shared/arrival-reminder/errorMessage'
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

export async function requestArrivalReminder(param: ReminderRequest) {
  const reply = await tableRequest({
    url: Api.arrivalReminder,
    param,
    showLoading: false,
    confirm: false,
  }).catch((error) => ({ code: -1, data: undefined, message: lostText(error) }))
  const answer = reply.code === 0 && String(reply.data?.isSuccess)
  if (answer === 'true') return { success: true }
  if (answer === 'false') return { success: false, isSuccessFalse: true }
  return { success: false, errorMessage: resolveArrivalReminderErrorMessage(reply, '设置失败，请稍后重试') }
}

export const reminders = createArrivalReminders({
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
