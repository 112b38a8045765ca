import { register } from '@/common/base-core/moduleRegistry'

export const ARRIVAL_REMINDER_STATUS = { UNSUBSCRIBED: 0, SUBSCRIBED: 1 } as const
export type ReminderStatus = 0 | 1

const ARRIVAL_REMINDER_BUTTON_COPY_MODE = { NOTIFY: 'notify', WANT: 'want' } as const

export const copies = {
  notify: { unsubscribedText: '到货提醒', subscribedText: '已设置提醒' },
  want: { unsubscribedText: '想要', subscribedText: '已标记想要' },
}

interface ButtonTexts {
  subscribedText?: string
  unsubscribedText?: string
}

interface ButtonInput extends ButtonTexts {
  show?: boolean
  status?: number | string | null
  pending?: boolean
  disabled?: boolean
  capability?: (ButtonTexts & { notificationChannel?: boolean }) | null
  buttonText?: string
}

export type ReminderViewModel = ReturnType<typeof buildArrivalReminderButtonViewModel>

/** The button over a sold-out product. Where no notification can be sent, it only marks the wish. */
export function buildArrivalReminderButtonViewModel({ capability, ...input }: ButtonInput) {
  const subscribed = Number(input.status) === ARRIVAL_REMINDER_STATUS.SUBSCRIBED
  const notificationChannel = capability?.notificationChannel === true
  const copyMode = ARRIVAL_REMINDER_BUTTON_COPY_MODE[notificationChannel ? 'NOTIFY' : 'WANT']
  const text = subscribed ? 'subscribedText' : 'unsubscribedText'
  return {
    show: Boolean(input.show),
    status: ARRIVAL_REMINDER_STATUS[subscribed ? 'SUBSCRIBED' : 'UNSUBSCRIBED'],
    subscribed,
    pending: Boolean(input.pending),
    disabled: Boolean(input.disabled || input.pending),
    copyMode,
    buttonText: input.buttonText || input[text] || capability?.[text] || copies[copyMode][text],
    notificationChannel,
  }
}

register('qvOrderingCommonServiceArrivalReminderViewModel', {
  ARRIVAL_REMINDER_BUTTON_COPY_MODE,
  buildArrivalReminderButtonViewModel,
})
