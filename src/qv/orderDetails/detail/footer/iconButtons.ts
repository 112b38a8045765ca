import { env } from '@/common/base-core/env'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import { cmsBtnDefaultConfig } from '@/qv/orderDetails/model/status/buttons'
import type { AppealStatus } from '@/qv/orderDetails/wire/afterSales'
import type { ButtonConfig } from '@/qv/orderDetails/wire/content'

export interface IconButton {
  name: ButtonKey
  btnLabel: string
  /** Highlighted. */
  marked?: boolean
}

type Lists = [bubble: IconButton[], bar: IconButton[]]

const barSize = 3
const platformsWithInvoices = ['WEB', 'RN', 'WEAPP', 'TT']

function sortBy(config: ButtonConfig | undefined, key: number, names: ButtonKey[]): Lists | undefined {
  if (!config) return
  try {
    const [regionA, regionB] = config[key]?.icons ?? []
    if (!regionA || !regionB) throw new Error(`配置少状态 ${key}`)
    const entries = [...regionA, ...regionB].map((entry) => entry.split(':'))
    const weights = names.map((name) => entries.findLastIndex(([listed]) => listed === name))
    if (weights.includes(-1)) throw new Error('配置少按钮')

    const [bubble, bar]: Lists = [[], []]
    for (const weight of weights.sort((a, b) => b - a)) {
      const [name, mark] = entries[weight] as [ButtonKey, string?]
      const list = weight >= regionA.length && bar.length < barSize ? bar : bubble
      list.push({ name, btnLabel: config.btnNameMap?.[name] ?? '', marked: Boolean(mark) })
    }
    return [bubble, bar]
  } catch (error) {
    console.warn(error, '排序出现问题')
  }
}

/** The bubble's buttons from the bottom up, and the bar's from the right. */
export function sortIconList(
  key: number,
  config: ButtonConfig | undefined,
  icons: ButtonKey[] = [],
  { isLogined = false, hasUpdatedAddress = false, hasModifyCache = false } = {},
): Lists {
  const hasInvoices = isLogined && platformsWithInvoices.includes(env.envType)
  const isModified = hasUpdatedAddress || hasModifyCache
  const names = icons.filter(
    (name) => (name !== 'invoiceRed' || hasInvoices) && (name !== 'modify' || !isModified),
  )
  const plain = names.map((name) => ({ name, btnLabel: '', marked: false })).reverse()
  return (
    sortBy(config, key, names) ??
    sortBy(cmsBtnDefaultConfig, key, names) ?? [plain.slice(barSize), plain.slice(0, barSize)]
  )
}

export const dealWithBtnList = (config: ButtonConfig | undefined, names: ButtonKey[]): IconButton[] =>
  names.map((name) => ({ name, btnLabel: (config ?? cmsBtnDefaultConfig).btnNameMap?.[name] ?? '' }))

const appealTexts: Record<string, string | undefined> = {
  0: '商家处理中',
  1: '申诉通过',
  2: '申诉未通过',
  99: '申诉通过',
}

export const getAppealText = (status?: AppealStatus) => appealTexts[status?.messageState ?? ''] ?? '我要申诉'

/** A button that the editors have left without a name has the usual one. */
export function labelOf({ name, btnLabel }: IconButton, appealStatus?: AppealStatus): string {
  if (name === 'appeal') return getAppealText(appealStatus)
  return btnLabel || (cmsBtnDefaultConfig.btnNameMap?.[name] ?? '')
}
