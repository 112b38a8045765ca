import { NOTIFICATIONS } from '@/common/base-core/permissions'
import { hostModules } from '@/platform/host/bridge'
import { checkOpen } from '@/qv/Interconnection/checkOpen'

const GRANTED = 1
const UNDECIDED = -1

interface Authorization {
  isOpen?: boolean
  /** The customer was just asked, or sent to the phone's settings. */
  needRequest?: boolean
  authorizationTimedOut?: boolean
  authorizationFailed?: boolean
}

async function askForNotifications(isOver: () => boolean): Promise<Authorization> {
  const permissions = hostModules.RNOrucPermissions
  if (!permissions) return { authorizationFailed: true }
  const { isOpen, status } = await checkOpen()
  if (isOpen) return { isOpen }
  if (isOver()) return { authorizationTimedOut: true }
  if (status === UNDECIDED)
    return { isOpen: (await permissions.requestPermission(NOTIFICATIONS)) === GRANTED, needRequest: true }
  await permissions.openPermissionSetting(NOTIFICATIONS)
  return { isOpen: (await checkOpen()).isOpen, needRequest: true }
}

/** A reminder comes as a notification, so those must be switched on first. */
export function requestArrivalReminderAuthorization({ timeoutMs = 60_000 } = {}): Promise<Authorization> {
  return new Promise((resolve) => {
    let over = false
    const timer = setTimeout(() => {
      over = true
      resolve({ authorizationTimedOut: true })
    }, timeoutMs)
    askForNotifications(() => over)
      .then(resolve, () => resolve({ authorizationFailed: true }))
      .finally(() => clearTimeout(timer))
  })
}
