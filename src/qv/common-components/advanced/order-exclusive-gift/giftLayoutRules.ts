import { colors } from '@/common/base-core/theme'
import type { GiftFrameTheme } from '@/qv/common-components/business/benefit/giftItem'

/** Sizes are design units. */

export type Columns = 1 | 2 | 3

const GIFT_MAX_VISIBLE_COUNT = 3

export const getVisibleGiftItems = <Item>(items: Item[] = []) => items.slice(0, GIFT_MAX_VISIBLE_COUNT)

export const GIFT_BG_FRAME_INTRINSIC_SIZE = {
  1: { width: 638, height: 168 },
  2: { width: 320, height: 168 },
  3: { width: 204, height: 300 },
}

export function getGiftBgFrameAspectRatio(columns: Columns): number {
  const { width, height } = GIFT_BG_FRAME_INTRINSIC_SIZE[columns]
  return width / height
}

export const columnGap = (columns: Columns) => (columns === 3 ? 12 : 16)

const GIFT_FRAME_ASSETS = {
  red: {
    accentColor: colors.kitRed,
    titleColor: '#ffffff',
    borderColor: '#F2C0C5',
    borderGradient: ['#E63A55', '#EC3E6B'],
    ground: '#FFF1EC',
  },
  yellow: {
    accentColor: '#8A5A18',
    titleColor: '#462800',
    borderColor: '#EBD9B0',
    borderGradient: ['#F0CE8E', '#E0B45E'],
    ground: '#FFF8EA',
  },
} satisfies Record<GiftFrameTheme, unknown>

/** A theme that the card does not know looks like the usual one. */
export const giftFrameAssetsOf = (theme: GiftFrameTheme) => GIFT_FRAME_ASSETS[theme] ?? GIFT_FRAME_ASSETS.red

/** The longer a label, the less room beside it. */
export function getGiftActionTextPaddingX(text: string, columns: Columns): number {
  const [largest, smallest] = columns === 2 ? [12, 4] : [16, 8]
  const share = Math.min(1, Math.max(0, ([...text].length - 3) / 5))
  return Math.round(largest - share * (largest - smallest))
}

/** The stamp's side, and how far down the gift its centre lies. */
export const REVOKED_STAMP_LAYOUT = {
  1: { size: 116, top: '35%' },
  2: { size: 108, top: '36%' },
  3: { size: 108, top: '47%' },
} as const
