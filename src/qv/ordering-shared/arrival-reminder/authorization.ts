import { hostModules } from '@/platform/host/bridge'

const NOTIFICATIONS = 6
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
  const check = async () =>
    (await permissions.checkPermissions()).find(({ code }) => code === NOTIFICATIONS)?.status

  const status = await check()
  if (status === GRANTED) return { isOpen: true }
  if (isOver()) return { authorizationTimedOut: true }
  if (status === UNDECIDED)
    return { isOpen: (await permissions.requestPermission(NOTIFICATIONS)) === GRANTED, needRequest: true }
  await permissions.openPermissionSetting(NOTIFICATIONS)
  return { isOpen: (await check()) === GRANTED, needRequest: true }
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
