/*
 * Holds the colours, sizes and base styles that the bill's rows, sheets and option cards build on.
 * Components put a `look` style first in their style arrays and their own after it, so that their
 * own values win. Lengths given to `rpx` are worked out once, when the module loads.
 */
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

export const ink = { strong: '#111111', hint: '#888888', ground: '#F8F9FA' } as const

/** In design units. */
export const SETTLEMENT_ELEMENT_HEIGHTS = { BOTTOM_HEIGHT: 112 } as const

/** What the sections of the settlement page have in common. */
export const look = StyleSheet.create({
  card: {
    marginTop: rpx(24),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  hairline: { borderTopWidth: 0.5, borderTopColor: colors.line },
  title: { fontSize: rpx(28), fontWeight: '500', color: ink.strong },
  note: { fontSize: rpx(24), color: ink.hint },
  sheet: {
    width: rpx(750),
    overflow: 'hidden',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  wideButton: { width: '100%', height: rpx(88) },
})
