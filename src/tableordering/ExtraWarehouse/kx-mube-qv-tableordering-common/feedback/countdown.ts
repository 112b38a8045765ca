import { register } from '@/common/base-core/moduleRegistry'

/** How long a button cannot be pressed: seconds, or these with the words for the time. */
type Countdown = number | { seconds?: number; disabledText?: string; disabledColor?: string }

interface Option {
  text?: string
  countdown?: Countdown
}

export const DEFAULT_COUNTDOWN_DISABLED_COLOR = '#bdbdbd'

export function normalizeConfirmCountdown(countdown?: Countdown | null) {
  const given = typeof countdown === 'number' ? { seconds: countdown } : countdown
  const seconds = Math.ceil(Number(given?.seconds))
  if (!given || !Number.isFinite(seconds) || seconds <= 0) return null
  return {
    seconds,
    disabledText: given.disabledText || '{seconds}秒后{text}',
    disabledColor: given.disabledColor || DEFAULT_COUNTDOWN_DISABLED_COLOR,
  }
}

export const isConfirmCountdownDisabled = (countdown: Countdown | undefined, left: unknown) =>
  normalizeConfirmCountdown(countdown) !== null && typeof left === 'number' && left > 0

export function getConfirmCountdownText({ text = '', countdown }: Option, left: number): string {
  const normalized = normalizeConfirmCountdown(countdown)
  if (!normalized || !isConfirmCountdownDisabled(countdown, left)) return text
  return normalized.disabledText
    .replaceAll('{seconds}', String(Math.max(1, Math.ceil(left))))
    .replaceAll('{text}', text)
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentConfirmCountdownhelper', {
  normalizeConfirmCountdown,
  isConfirmCountdownDisabled,
  getConfirmCountdownText,
  DEFAULT_COUNTDOWN_DISABLED_COLOR,
})
