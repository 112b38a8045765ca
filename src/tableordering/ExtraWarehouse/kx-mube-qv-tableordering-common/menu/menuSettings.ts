import { register } from '@/common/base-core/moduleRegistry'

/** What the content system says of the menu page; it is written by hand, so it is checked here. */

const USUAL_LAYOUT = 2

const numberOf = (value: unknown) =>
  typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN

/** The layout of the menu's top, 1 to 4. An older setting calls the third one 0. */
export function normalizeWeaponType(value: unknown): number {
  const type = numberOf(value)
  if (type === 0) return 3
  return [1, 2, 3, 4].includes(type) ? type : USUAL_LAYOUT
}

export const AI_MENU_CONFIG_REASONS = {
  MISSING: 'config_missing',
  INVALID: 'config_invalid',
  REQUEST_FAILED: 'config_request_failed',
} as const

/** When a dish is recommended at the menu's bottom. */
export interface AiMenuConfig {
  /** How often a day. */
  channelSideDailyShowCnt: number
  /** Seconds in which the diner does nothing, and those after which it goes. */
  noActionSec: number
  autoDisappearSec: number
}

interface ParsedConfig {
  config: AiMenuConfig | null
  reason?: (typeof AI_MENU_CONFIG_REASONS)[keyof typeof AI_MENU_CONFIG_REASONS]
  invalidFields: string[]
}

const rules: Record<keyof AiMenuConfig, (value: number) => boolean> = {
  channelSideDailyShowCnt: (count) => Number.isInteger(count) && count >= 0,
  noActionSec: (seconds) => Number.isFinite(seconds) && seconds >= 0,
  autoDisappearSec: (seconds) => Number.isFinite(seconds) && seconds > 0,
}

export function parseAiMenuCmsConfig(
  reply: { data?: { bottomAiRecommend?: unknown } } | undefined,
): ParsedConfig {
  const list = reply?.data?.bottomAiRecommend
  const entry: unknown = Array.isArray(list) ? list[0] : undefined
  if (!entry || typeof entry !== 'object' || Array.isArray(entry))
    return { config: null, reason: AI_MENU_CONFIG_REASONS.MISSING, invalidFields: [] }
  const fields = Object.keys(rules) as (keyof AiMenuConfig)[]
  const config = Object.fromEntries(
    fields.map((field) => [field, numberOf((entry as Record<string, unknown>)[field])]),
  ) as unknown as AiMenuConfig
  const invalidFields = fields.filter((field) => !rules[field](config[field]))
  return invalidFields.length > 0
    ? { config: null, reason: AI_MENU_CONFIG_REASONS.INVALID, invalidFields }
    : { config: { ...entry, ...config }, invalidFields }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxMenuAiMenuConfigHelper', {
  AI_MENU_CONFIG_REASONS,
  parseAiMenuCmsConfig,
})
