/**
 * "Tell me when it is back" on a sold-out product. Delivery and the table differ only in who asks, where,
 * and which request carries it: each hands that in as a `ReminderFlow`.
 */
import { requestArrivalReminderAuthorization } from './authorization'
import { APP_CAPABILITY, resolveArrivalReminderCapability } from './capability'
import { resolveArrivalReminderErrorMessage } from './errorMessage'
import {
  buildArrivalReminderCacheContext,
  getArrivalReminderStatus,
  writeArrivalReminderStatus,
} from './statusCache'
import {
  ARRIVAL_REMINDER_STATUS,
  buildArrivalReminderButtonViewModel,
  type ReminderStatus,
  type ReminderViewModel,
} from './viewModel'

export interface ReminderRequest {
  linkId: string
  name: string
  subscribeId: string
  subscribeStatus: ReminderStatus
  subscribeType: number
  storeCode: string
  storeName: string
}

export interface ReminderFlow {
  /** The user key is absent while nobody is signed in. */
  situation(): { userKey?: string; channelId?: string; storeCode?: string; storeName?: string; scene: string }
  login(): Promise<unknown>
  /** `isSuccessFalse`: the server answered in good order, and said no. */
  request(
    body: ReminderRequest,
  ): Promise<{ success: boolean; isSuccessFalse?: boolean; errorMessage?: string }>
  toast(message: string, options: PressOptions): void
}

export interface ReminderProduct {
  linkId: string
  showNameCn?: string
  nameCn?: string
}

/** The set meal or group of which the product is a choice. */
interface ReminderScope {
  mealLinkId?: string
  groupLinkId?: string
}

interface PressOptions {
  preferNativeToast?: boolean
}

interface Press extends PressOptions {
  product: ReminderProduct
  displayedViewModel?: Partial<ReminderViewModel> | null
}

export interface ReminderChange {
  linkId: string
  contextKey: string
  status: ReminderStatus
  pending: boolean
  /** A press has set or cancelled it. */
  isDone?: boolean
}

type Hindrance =
  | 'loginRequired'
  | 'unavailable'
  | 'skipped'
  | 'authorizationFailed'
  | 'authorizationDeferred'
  | 'isSuccessFalse'

type PressResult = { success: boolean; errorMessage?: string } & Partial<
  ReminderChange & Record<Hindrance, boolean>
>

export interface ArrivalReminderAdapter {
  enabled: true
  /** A dish has one reminder, whether it is looked for on the menu or within a set meal. */
  withContext(scope?: ReminderScope): ArrivalReminderAdapter
  getContextKey(product: ReminderProduct): string
  getViewModelSync(product: ReminderProduct): ReminderViewModel
  /** Null when this phone or this order can have no reminder. */
  getViewModel(product: ReminderProduct): Promise<ReminderViewModel | null>
  onPress(
    product: ReminderProduct,
    shown?: Press['displayedViewModel'],
    options?: PressOptions,
  ): Promise<PressResult>
}

const FAILED = '设置失败，请稍后重试'
const { SUBSCRIBED, UNSUBSCRIBED } = ARRIVAL_REMINDER_STATUS

export function createArrivalReminders(flow: ReminderFlow) {
  const running = new Set<string>()
  const listeners = new Set<(change: ReminderChange) => void>()

  const contextOf = ({ linkId }: ReminderProduct) =>
    buildArrivalReminderCacheContext({
      ...flow.situation(),
      platform: APP_CAPABILITY.platform,
      linkId,
    })

  function viewModelOf(product: ReminderProduct) {
    const context = contextOf(product)
    return buildArrivalReminderButtonViewModel({
      show: true,
      status: context && getArrivalReminderStatus(context),
      pending: running.has(context?.key ?? ''),
      capability: APP_CAPABILITY,
    })
  }

  function setRunning(linkId: string, contextKey: string, pending: boolean, isDone = false) {
    if (pending) running.add(contextKey)
    else running.delete(contextKey)
    const status = getArrivalReminderStatus({ key: contextKey }) ?? UNSUBSCRIBED
    tell({ linkId, contextKey, status, pending, isDone })
  }

  function tell(change: ReminderChange) {
    for (const listener of [...listeners]) listener(change)
  }

  async function toggle({ product, displayedViewModel, ...options }: Press, key: string) {
    const fail = (errorMessage: string, why?: Partial<PressResult>): PressResult => {
      flow.toast(errorMessage, options)
      return { ...why, success: false, errorMessage }
    }
    const isOvertaken = () => contextOf(product)?.key !== key
    const shown = displayedViewModel ?? viewModelOf(product)
    const status = shown.subscribed || shown.status === SUBSCRIBED ? UNSUBSCRIBED : SUBSCRIBED
    try {
      const capability = await resolveArrivalReminderCapability()
      if (!capability) return { success: false, unavailable: true }
      if (status === SUBSCRIBED) {
        const { isOpen, needRequest } = await requestArrivalReminderAuthorization()
        // The customer presses again once notifications are on.
        if (needRequest) return { success: false, authorizationDeferred: true }
        if (!isOpen) return fail('订阅授权失败，请稍后重试', { authorizationFailed: true })
      }
      if (isOvertaken()) return { success: false, skipped: true }

      const { storeCode = '', storeName = '' } = flow.situation()
      const { linkId, showNameCn, nameCn } = product
      const { subscribeId, subscribeType } = capability
      const name = showNameCn || nameCn || ''
      const body = { linkId, name, subscribeId, subscribeType, storeCode, storeName }
      const result = await flow.request({ ...body, subscribeStatus: status })
      if (!result.success)
        return fail(result.isSuccessFalse ? '设置失败' : result.errorMessage || FAILED, result)

      writeArrivalReminderStatus({ key }, status)
      if (isOvertaken()) return { success: false, skipped: true }
      flow.toast(status === SUBSCRIBED ? '设置成功，到货后将通知您' : '已取消到货提醒', options)
      return { success: true, status, linkId, contextKey: key }
    } catch (error) {
      return fail(resolveArrivalReminderErrorMessage(error, FAILED))
    }
  }

  async function handleArrivalReminderPress(press: Press): Promise<PressResult> {
    if (!flow.situation().userKey) {
      flow.login().catch((error) => console.warn('The login for a reminder was not completed.', error))
      return { success: false, loginRequired: true }
    }
    const key = contextOf(press.product)?.key
    if (!key) return { success: false, unavailable: true }
    if (running.has(key)) return { success: false, skipped: true }
    let isDone = false
    setRunning(press.product.linkId, key, true)
    try {
      const result = await toggle(press, key)
      isDone = result.success
      return result
    } finally {
      setRunning(press.product.linkId, key, false, isDone)
    }
  }

  function createArrivalReminderAdapter(): ArrivalReminderAdapter {
    return {
      enabled: true,
      withContext: createArrivalReminderAdapter,
      getContextKey: (product) => contextOf(product)?.key ?? product.linkId,
      getViewModelSync: (product) => viewModelOf(product),
      async getViewModel(product) {
        // A visitor sees the button too: it leads to the login.
        const isOffered =
          !flow.situation().userKey || (contextOf(product) && (await resolveArrivalReminderCapability()))
        return isOffered ? viewModelOf(product) : null
      },
      onPress: (product, displayedViewModel, options) =>
        handleArrivalReminderPress({ product, displayedViewModel, ...options }),
    }
  }

  /** The listener hears when a press begins and when it ends. Answers the function that ends the listening. */
  function subscribeArrivalReminderStatusChange(listener: (change: ReminderChange) => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }

  return { createArrivalReminderAdapter, subscribeArrivalReminderStatusChange, tell }
}
