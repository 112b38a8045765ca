/*
 * Holds the colours and styles that several parts of the cashier share, so that cards, rows and
 * tags look alike.
 */
import { StyleSheet } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

export const cashierGround = '#f8f9fa'
export const disabledGrey = '#bbbbbb'
/**
 * Read once when the module loads; a later change of the screen area does not reach the styles
 * built from it.
 */
export const hasHomeIndicator = screen.getArea().bottom > 0

/**
 * The card clips its content, so that rows do not stick out over its rounded corners.
 */
export const shared = StyleSheet.create({
  card: {
    marginHorizontal: ypx(12),
    marginBottom: ypx(12),
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
    overflow: 'hidden',
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  tag: {
    alignSelf: 'flex-start',
    maxWidth: ypx(240),
    paddingHorizontal: ypx(5),
    borderRadius: ypx(3),
    backgroundColor: colors.brandPale,
    color: colors.kitRed,
    fontSize: ypx(11),
    lineHeight: ypx(17),
  },
  /** Keeps a sheet's last row clear of the home indicator. */
  sheetEnd: { paddingBottom: ypx(hasHomeIndicator ? 30 : 12) },
  hairline: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
})
