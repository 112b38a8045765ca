import { register } from '@/common/base-core/moduleRegistry'
import { setting } from '@/common/network/deployment'
import { isMemberWeapp } from '@/qv/ordering/core/platformAnswers'
import { ARRIVAL_REMINDER_STATUS } from '@/qv/ordering-shared/arrival-reminder/viewModel'

/** What a mini-program must name to be allowed to send restock reminders. The app itself asks nobody. */

const ARRIVAL_REMINDER_API_SCENE = { ORDER: 'order', QR: 'qr' }
const ARRIVAL_REMINDER_SCEN_KEY = {
  MEMBER: 'wq_wemini_restock_notification',
  CARRYOUT: 'wq_wemini_restock_notification_wd',
  DELIVERY: 'wq_wemini_restock_notification_ws',
  QR: 'wq_wemini_restock_notification_sm',
}

/** 32 hexadecimal digits each. */
const ARRIVAL_REMINDER_WEAPP_MINI_ID = {
  CARRYOUT: setting('VITE_CARRYOUT_REMINDER_ID') ?? '0'.repeat(32),
  DELIVERY: setting('VITE_DELIVERY_REMINDER_ID') ?? '0'.repeat(32),
}

interface Place {
  apiScene?: string
  platform?: string
  business?: string
}

const lines = new Map<string, 'CARRYOUT' | 'DELIVERY'>([
  ['preorder', 'CARRYOUT'],
  ['carryout', 'CARRYOUT'],
  ['delivery', 'DELIVERY'],
])
const lineOf = (business?: string) => lines.get(String(business ?? '').trim())

function resolveArrivalReminderScenKey({ apiScene, platform, business }: Place = {}): string | undefined {
  if (platform !== 'weapp') return
  if (isMemberWeapp()) return ARRIVAL_REMINDER_SCEN_KEY.MEMBER
  if (apiScene === ARRIVAL_REMINDER_API_SCENE.QR) return ARRIVAL_REMINDER_SCEN_KEY.QR
  return ARRIVAL_REMINDER_SCEN_KEY[lineOf(business) ?? 'MEMBER']
}

function resolveArrivalReminderMiniId({ platform, business }: Place = {}): string | undefined {
  const line = lineOf(business)
  if (platform === 'weapp' && !isMemberWeapp() && line) return ARRIVAL_REMINDER_WEAPP_MINI_ID[line]
}

register('qvOrderingCommonServiceArrivalReminderConstants', {
  ARRIVAL_REMINDER_API_SCENE,
  ARRIVAL_REMINDER_STATUS,
  ARRIVAL_REMINDER_SCEN_KEY,
  ARRIVAL_REMINDER_WEAPP_MINI_ID,
})
register('qvOrderingCommonServiceArrivalReminderScenKey', {
  resolveArrivalReminderScenKey,
  resolveArrivalReminderMiniId,
})
