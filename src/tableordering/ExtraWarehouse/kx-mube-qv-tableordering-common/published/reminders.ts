/*
 * Publishes restock reminders: which platform a caller runs on, how it subscribes there, the
 * cached status, and the loading and pressing of the reminder button. The platform's name selects
 * a row of the capability table, and that row joined with an id of the phone or account makes a
 * capability. Loading and pressing go through one shared adapter, while changes of state are heard
 * and told through reminders. The end of the code publishes the message templates for each
 * environment.
 */
import { createArrivalReminderAdapter, reminders, requestArrivalReminder } from '@table/reminder/reminders'
import { diner } from '@table/state/global/slice'
import { register } from '@/common/base-core/moduleRegistry'
import { setting } from '@/common/network/deployment'
import { requestArrivalReminderAuthorization } from '@/qv/ordering-shared/arrival-reminder/authorization'
import {
  APP_CAPABILITY,
  resolveArrivalReminderCapability as capabilityOfPhone,
} from '@/qv/ordering-shared/arrival-reminder/capability'
import type { ReminderChange, ReminderProduct } from '@/qv/ordering-shared/arrival-reminder/reminders'
import {
  ARRIVAL_REMINDER_CACHE_KEY,
  ARRIVAL_REMINDER_CACHE_VERSION,
  buildArrivalReminderCacheContext,
  getArrivalReminderStatus,
  writeArrivalReminderStatus,
} from '@/qv/ordering-shared/arrival-reminder/statusCache'
import {
  copies,
  type ReminderStatus,
  type ReminderViewModel,
} from '@/qv/ordering-shared/arrival-reminder/viewModel'

/** Restock reminders for callers outside. They know four platforms; the app itself is "rn". */

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonServiceArrivalReminder'

const ARRIVAL_REMINDER_SUBSCRIBE_TYPES = {
  APP: APP_CAPABILITY.subscribeType,
  MEMBER_WEAPP: 12,
  SCAN_WEAPP: 15,
  ALIPAY: 17,
  HARMONY: 18,
}
const { APP, MEMBER_WEAPP, SCAN_WEAPP, ALIPAY, HARMONY } = ARRIVAL_REMINDER_SUBSCRIBE_TYPES

const byNotification = { notificationChannel: true, ...copies.notify }
const byMark = { notificationChannel: false, ...copies.want }
/**
 * The weapp row holds the type for scanning; resolveArrivalReminderCapabilityConfig swaps in the
 * member type when asked. The first two rows take the notify texts, the other two the want texts.
 */
const ARRIVAL_REMINDER_CAPABILITIES = {
  weapp: { subscribeType: SCAN_WEAPP, ...byNotification },
  rn: { subscribeType: APP, ...byNotification },
  alipay: { subscribeType: ALIPAY, ...byMark },
  harmony: { subscribeType: HARMONY, ...byMark },
}
/**
 * Taken from the table's keys, so that a row added there is a known platform at once.
 */
type Platform = keyof typeof ARRIVAL_REMINDER_CAPABILITIES

register(`${published}Constants`, {
  ARRIVAL_REMINDER_CACHE_KEY,
  ARRIVAL_REMINDER_CACHE_VERSION,
  ARRIVAL_REMINDER_SCAN_CACHE_SCENE: 'scan',
  ARRIVAL_REMINDER_HARMONY_ID_KEY: 'QV_ARRIVAL_REMINDER_HARMONY_DEVICE_ID',
  ARRIVAL_REMINDER_SUBSCRIBE_TYPES,
  ARRIVAL_REMINDER_CAPABILITIES,
})

/**
 * Looks at own keys only, so that an inherited name such as 'toString' does not pass for a
 * platform.
 */
const isPlatform = (name: string): name is Platform => Object.hasOwn(ARRIVAL_REMINDER_CAPABILITIES, name)

/**
 * The container is looked at first and beats mubeEnv: 'React-Native' gives 'rn' even with mubeEnv
 * 'weapp'. Otherwise mubeEnv counts in any letter case, so 'WEAPP' gives 'weapp', and an unknown
 * name gives null.
 */
function resolveArrivalReminderPlatform({ mubeEnv = '', container = '' } = {}): Platform | null {
  if (/^(rn|react[-_ ]?native)$/i.test(container)) return 'rn'
  if (/^harmony$/i.test(container)) return 'harmony'
  const name = mubeEnv.toLowerCase()
  return isPlatform(name) ? name : null
}

interface Asked {
  platform?: string
  memberWeapp?: boolean
}

function resolveArrivalReminderCapabilityConfig({ platform = '', memberWeapp = false }: Asked = {}) {
  if (!isPlatform(platform)) return null
  const row = ARRIVAL_REMINDER_CAPABILITIES[platform]
  // The row is copied before its type is changed, because the table is shared and also published.
  // The memberWeapp flag has no effect on other platforms.
  return platform === 'weapp' && memberWeapp ? { ...row, subscribeType: MEMBER_WEAPP } : row
}

interface Phone extends Asked {
  thirdId?: string
  deviceInfo?: { jpushid?: string; deviceId?: string } | null
  harmonyFallbackId?: string
}

function resolveArrivalReminderCapability({ thirdId, deviceInfo, harmonyFallbackId, ...asked }: Phone = {}) {
  // An empty deviceId also gives way to the fallback id, not just a missing one.
  const ids: Record<string, string | undefined> = {
    rn: deviceInfo?.jpushid,
    harmony: deviceInfo?.deviceId || harmonyFallbackId,
  }
  const { platform = '' } = asked
  const row = resolveArrivalReminderCapabilityConfig(asked)
  // For rn and harmony only their own id counts. An rn phone without a jpushid gets null, even
  // when a thirdId was given.
  const subscribeId = platform in ids ? ids[platform] : thirdId
  return row && subscribeId ? { platform, subscribeId, ...row } : null
}

register(`${published}Capability`, {
  resolveArrivalReminderPlatform,
  resolveArrivalReminderCapabilityConfig,
  resolveArrivalReminderCapability,
})

register(`${published}ScenKey`, {
  // A call that names no platform counts as weapp; the other platforms have no scene key.
  resolveArrivalReminderSceneKey: ({ platform = 'weapp' } = {}) =>
    platform === 'weapp' ? 'wq_wemini_restock_notification_sm' : undefined,
})

type Place = Parameters<typeof buildArrivalReminderCacheContext>[0]
type Context = ReturnType<typeof buildArrivalReminderCacheContext>

register(`${published}Cache`, {
  // The accountId stands in only when userKey is null or undefined; an empty userKey is kept.
  buildArrivalReminderCacheContext: ({ accountId, ...place }: Place & { accountId?: string } = {}) =>
    buildArrivalReminderCacheContext({ ...place, userKey: place.userKey ?? accountId }),
  // Without a key there is nothing to look up, and the answer is null.
  getArrivalReminderStatus: async (context?: Context, now?: number) =>
    context?.key ? getArrivalReminderStatus(context, now) : null,
  async writeArrivalReminderStatus(context: Context | undefined, status: ReminderStatus, now?: number) {
    // Only 0 and 1 are stored. Anything else, or a context without a key, is turned away with null
    // before the cache is touched.
    if (!context?.key || (status !== 0 && status !== 1)) return null
    writeArrivalReminderStatus(context, status, now)
    // Read back after writing, so the caller gets what the cache now holds and not merely what it
    // passed in.
    return getArrivalReminderStatus(context, now)
  },
})

register(`${published}Api`, { requestArrivalReminder })

register(`${published}Authorization`, {
  // Only the app is asked for permission; for other platforms the promise resolves to undefined at
  // once.
  requestArrivalReminderAuthorization: async ({
    platform = '',
    timeoutMs,
  }: Asked & { timeoutMs?: number } = {}) =>
    platform === 'rn' ? requestArrivalReminderAuthorization({ timeoutMs }) : undefined,
})

const adapter = createArrivalReminderAdapter()

/**
 * The two flags are left out because the listeners here hear only of finished changes.
 */
interface StateChange extends Omit<ReminderChange, 'pending' | 'isDone'> {
  cacheContext?: Context
}

async function loadArrivalReminderViewModel(product: ReminderProduct) {
  const { unsubscribedText, subscribedText } = copies.notify
  const row = { ...APP_CAPABILITY, unsubscribedText, subscribedText }
  // A guest sees the button as not subscribed, without a request. This model has no contextKey, so
  // callers must allow for its absence.
  if (!diner().token) return { show: true, status: 0, subscribed: false, label: unsubscribedText, ...row }
  // Neither answer needs the other, so both are asked for at the same time.
  const [shown, capability] = await Promise.all([adapter.getViewModel(product), capabilityOfPhone()])
  // If either is missing there is no button to show, and null says so.
  if (!shown || !capability) return null
  const { status, subscribed } = shown
  const label = subscribed ? subscribedText : unsubscribedText
  const contextKey = adapter.getContextKey(product)
  // The phone's capability is spread last, so its values replace the app's general ones in row.
  return { show: true, status, subscribed, label, contextKey, ...row, ...capability }
}

interface Press {
  product: ReminderProduct
  displayedViewModel?: Partial<ReminderViewModel> | null
  onStateChange?(change: StateChange): void
  preferNativeToast?: boolean
}

async function handleArrivalReminderPress({ product, displayedViewModel, onStateChange, ...options }: Press) {
  const result = await adapter.onPress(product, displayedViewModel, options)
  // A failure goes back as it came, and onStateChange is not called.
  if (!result.success) return result
  const { status = 0, linkId = '', contextKey = '' } = result
  // The listener and the caller get the same fields, and the cache context holds nothing but the
  // key.
  const change = { status, linkId, contextKey, cacheContext: { key: contextKey } }
  onStateChange?.(change)
  return { success: true, ...change }
}

/** The listener hears of what was set or cancelled, and not of the waiting for it. */
const subscribeArrivalReminderStateChange = (listener: (change: StateChange) => void) =>
  reminders.subscribeArrivalReminderStatusChange(({ pending, isDone, ...change }) => {
    // The flags are taken off before the change is passed on, and the cache context is made from
    // its contextKey.
    if (isDone) listener({ cacheContext: { key: change.contextKey }, ...change })
  })

/**
 * An empty or missing buttonText is filled from the label: { label: 'A' } gets buttonText 'A'.
 * Without a label either it is an empty string, and a missing model stays null.
 */
const normalizeArrivalReminderViewModel = (
  model?: { buttonText?: string; label?: string; [field: string]: unknown } | null,
) => (model ? { ...model, buttonText: model.buttonText || model.label || '' } : null)

/**
 * The object holds no state of its own. That is why withContext can simply make another one, and
 * whatever context it is given has no effect.
 */
const adapterForOthers = () => ({
  enabled: true,
  withContext: adapterForOthers,
  // The key is just the link id as text, or an empty string without a product.
  getContextKey: (product?: ReminderProduct) => String(product?.linkId ?? ''),
  getViewModel: async (product: ReminderProduct) =>
    normalizeArrivalReminderViewModel(await loadArrivalReminderViewModel(product)),
  onPress: (
    product: ReminderProduct,
    displayedViewModel?: Press['displayedViewModel'],
    options?: { preferNativeToast?: boolean },
  ) =>
    handleArrivalReminderPress({
      product,
      displayedViewModel,
      preferNativeToast: options?.preferNativeToast === true,
    }),
})

const adapting = { createArrivalReminderAdapter: adapterForOthers, normalizeArrivalReminderViewModel }
register(`${published}Adapter`, adapting)
register(published, {
  ...adapting,
  loadArrivalReminderViewModel,
  handleArrivalReminderPress,
  subscribeArrivalReminderStateChange,
  // The flags come after the spread so that they win; without isDone true,
  // subscribeArrivalReminderStateChange would filter the change out.
  emitArrivalReminderStateChange: (change: StateChange) =>
    reminders.tell({ ...change, pending: false, isDone: true }),
})

/** The mini-program that tells, by 32 hexadecimal digits, and its three messages by 43 characters each. */
const tableReminder = {
  miniId: setting('VITE_TABLE_REMINDER_ID') ?? '0'.repeat(32),
  templetIds:
    setting('VITE_TABLE_REMINDER_TEMPLATES')?.split(',') ?? ['1', '2', '3'].map((id) => id.repeat(43)),
}
/**
 * Shared by the three test environments; it differs from production in env alone.
 */
const tests = { ...tableReminder, env: 'develop' }
/**
 * The pilot offers only the first two templates of the list and sets no env.
 */
const pilot = { ...tableReminder, templetIds: tableReminder.templetIds.slice(0, 2) }
register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigTemlateMessage', {
  default: { templateMessage: { dev: tests, qa: tests, uat: tests, pilot, prod: tableReminder } },
})
