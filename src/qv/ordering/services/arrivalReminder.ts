/** Restock reminders of delivery and carry-out. */
import { register } from '@/common/base-core/moduleRegistry'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { errorHandlerTrue } from '@/qv/ordering/core/errorHandlers'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { isSignedIn, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { orderingToast } from '@/qv/ordering/core/toastService'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { OrderingReply } from '@/qv/ordering/wire/calls'
import type { ReminderReply } from '@/qv/ordering/wire/reminder'
import { resolveArrivalReminderErrorMessage } from '@/qv/ordering-shared/arrival-reminder/errorMessage'
import { createArrivalReminders, type ReminderRequest } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { Food } from './foodRecords'
import { loginCallback } from './start/initService'
import { getDeliveryStoreCode } from './storeRecords'

const ARRIVAL_REMINDER_ORDER_URL = '/api/v2/reserve/arrivalReminder'
const ARRIVAL_REMINDER_QR_URL = '/qvdiPortal/marketing/arrivalReminder'
const ARRIVAL_REMINDER_DEFAULT_ERROR_MESSAGE = '操作失败，请稍后再试'

function normalizeArrivalReminderResult(reply?: Partial<OrderingReply<ReminderReply>> | null) {
  const raw = reply ?? {}
  const success = raw.code === 0 && String(raw.data?.isSuccess) === 'true'
  const message = success
    ? ''
    : resolveArrivalReminderErrorMessage(raw, ARRIVAL_REMINDER_DEFAULT_ERROR_MESSAGE)
  return { success, code: raw.code, message, data: raw.data ?? {}, raw }
}

const requestTo =
  (url: string, notNeedCommonParams: boolean) =>
  async (params: ReminderRequest, loading = false) => {
    const options = { loading, notNeedCommonParams, errorHandler: errorHandlerTrue }
    return normalizeArrivalReminderResult(await FetchUtil.exec({ type: 'POST', url, params, ...options }))
  }

const requestArrivalReminderForOrder = requestTo(ARRIVAL_REMINDER_ORDER_URL, false)
const requestArrivalReminderForQr = requestTo(ARRIVAL_REMINDER_QR_URL, true)

export const { createArrivalReminderAdapter, subscribeArrivalReminderStatusChange } = createArrivalReminders({
  situation() {
    const { currentStore } = storeData()
    const { channelId, business } = DataControl.apiCommonParams()
    return {
      userKey: isSignedIn() ? initialData().userInfo?.userCode : undefined,
      channelId,
      storeCode: getDeliveryStoreCode(currentStore),
      storeName: (currentStore.store ?? currentStore).storename,
      scene: business || (DataControl.isDeliveryBrand() ? 'delivery' : 'preorder'),
    }
  },
  async login() {
    if (await signInToOrder()) await loginCallback()
  },
  async request(body) {
    const { success, message } = await requestArrivalReminderForOrder(body)
    return { success, errorMessage: message }
  },
  toast: (message, { preferNativeToast }) =>
    orderingToast({ message, position: 'middle', useMubeShowToast: preferNativeToast }),
})

const FLAGS_WITH_CHOICES = ['G', 'M', 'M2', 'S']

/** A set meal or a group can offer reminders for those of its choices that are sold out. */
export function withReminders<Item extends Food>(item: Item): Item {
  const hasChoices = FLAGS_WITH_CHOICES.includes(item.menuFlag ?? '')
  return hasChoices ? { ...item, arrivalReminderAdapter: createArrivalReminderAdapter() } : item
}

register('qvOrderingCommonApiServiceArrivalReminderApi', {
  ARRIVAL_REMINDER_ORDER_URL,
  ARRIVAL_REMINDER_QR_URL,
  ARRIVAL_REMINDER_DEFAULT_ERROR_MESSAGE,
  normalizeArrivalReminderResult,
  requestArrivalReminderForOrder,
  requestArrivalReminderForQr,
})
