import { Api } from '@table/config/api'
import { channelId } from '@table/config/channel'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import { handleClickLoginButton } from '@table/utils/login'
import { lostText } from '@/common/network/requestResult'
import { resolveArrivalReminderErrorMessage } from '@/qv/ordering-shared/arrival-reminder/errorMessage'
import { createArrivalReminders, type ReminderRequest } from '@/qv/ordering-shared/arrival-reminder/reminders'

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
export const { createArrivalReminderAdapter, subscribeArrivalReminderStatusChange } = reminders
