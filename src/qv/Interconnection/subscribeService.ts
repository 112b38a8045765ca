import { NOTIFICATIONS, openPermissionSetting } from '@/common/base-core/permissions'
import { hostModules } from '@/platform/host/bridge'
import { checkOpen } from './checkOpen'
import { FrequencyManager } from './FrequencyManager'
import type { Rule } from './frequency'
import { InterconnectionLayer } from './InterconnectionLayer'
import { interconnectionTracker } from './interconnectionTracker'

interface SubscribeOptions {
  /**
   * "tips" and "popup" show the position's picture while its rules allow it, "stripes" leads to the phone's
   * settings, and "click" does so for somebody who has asked for notifications. Nothing else is known.
   */
  showtype: 'tips' | 'popup' | 'stripes' | 'click' | (string & {})
  scenKey: string
  /** Reported with everything that is reported. */
  kxExt?: Record<string, unknown>
}

/** How it went for somebody who has asked for notifications. */
export interface ClickResult {
  hasCount: boolean
  isOpen?: boolean | null
  /** The customer was asked, or has allowed them before. */
  needRequest?: true
  /** The customer was led to the phone's settings. */
  isToSetting?: true
}

type Callback = (result?: ClickResult) => void

const openSettings = () => openPermissionSetting(NOTIFICATIONS)

async function remind({ showtype, scenKey, kxExt }: SubscribeOptions, proceed: () => void) {
  const left = await FrequencyManager.getAvailableFrequency(scenKey)
  const rule = await FrequencyManager.getRuleItemByKey(scenKey)
  checkOpen().then(
    ({ isOpen }) => interconnectionTracker.pushStatus(rule?.positionKey, isOpen, kxExt),
    (error) => console.warn('subscribeService', error),
  )
  if (!rule?.showImg || left <= 0) return proceed()

  async function answer(known: Rule, opened: boolean) {
    FrequencyManager.todayClose(scenKey)
    interconnectionTracker.appPopup(known, opened, kxExt)
    if (opened) await openSettings().catch((error) => console.warn('subscribeService', error))
    proceed()
  }
  FrequencyManager.setFrequencyCache(scenKey)
  const isShown = InterconnectionLayer.open({
    type: showtype,
    imageUrl: rule.showImg,
    expInfo: interconnectionTracker.popEx(rule, kxExt),
    complete: ({ errCode }) => void answer(rule, errCode === 0),
    onLeft: proceed,
  })
  if (!isShown) proceed()
}

async function askOnClick({ scenKey, kxExt }: SubscribeOptions): Promise<ClickResult> {
  if ((await FrequencyManager.getRealAvailableFrequency(scenKey)) <= 0)
    return { hasCount: false, isOpen: null }
  const result = await allow()
  FrequencyManager.setFrequencyCache(scenKey)
  const rule = await FrequencyManager.getRuleItemByKey(scenKey)
  interconnectionTracker.appClickOpen(rule, Boolean(result.isOpen), kxExt)
  return result
}

async function allow(): Promise<ClickResult> {
  const { isOpen, status } = await checkOpen()
  if (isOpen) return { hasCount: true, needRequest: true, isOpen }
  if (status === 0) {
    await openSettings()
    return { hasCount: true, isToSetting: true }
  }
  const permissions = hostModules.RNOrucPermissions
  if (status !== -1 || !permissions) return { hasCount: true, isOpen: false }
  const answer = await permissions.requestPermission(NOTIFICATIONS).catch(() => 0)
  return { hasCount: true, needRequest: true, isOpen: answer === 1 }
}

/** Reminds customers to switch on the app's notifications. */
export const subscribeService = {
  /** The callback comes once the reminder is over, also when there was none or the phone has failed. */
  async requestSubscribeMessage(options: SubscribeOptions, callback: Callback = () => {}): Promise<void> {
    const { showtype, scenKey } = options
    const goOn = (error: unknown) => {
      console.warn('subscribeService', error)
      callback()
    }
    if (showtype === 'tips' || showtype === 'popup') {
      remind(options, callback).catch(goOn)
    } else if (showtype === 'stripes') {
      await openSettings().catch((error) => console.warn('subscribeService', error))
      FrequencyManager.todayClose(scenKey)
      callback()
    } else if (showtype === 'click') await askOnClick(options).then(callback, goOn)
    else callback()
  },
  close: () => InterconnectionLayer.close(),
}
