import { StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { reportBrown } from './reportBrown'

/** The texts of all pages of the report. */
export const texts = StyleSheet.create({
  normal: { fontSize: ypx(13), lineHeight: ypx(29), fontWeight: '700', color: reportBrown },
  highlight: { fontSize: ypx(23), lineHeight: ypx(29), fontWeight: '700', color: reportBrown },
  baseInfo: {
    maxWidth: ypx(145),
    fontSize: ypx(11),
    lineHeight: ypx(16),
    fontWeight: '700',
    textAlign: 'right',
    color: reportBrown,
  },
  italic: { fontStyle: 'italic', fontFamily: 'Arial, Roboto, sans-serif' },
})
