/*
 * Turns a brand value of unknown type into one of two keys, each of which selects a fixed set of
 * colours, labels, images and switches for the review list. Both sets have the same fields, so a
 * reader needs no brand check, except that `headerGradient` is undefined for one of them.
 */
import { emptyPng, redStarPng, redStarQVPng, shapePng, starPng, starQVPng, wenhaoxiaoPng } from './images'

export type ThemeKey = 'QV' | 'ZDK'

/** What the brands show differently. */
export const HISTORY_LIST_THEME_CONFIG = {
  ZDK: {
    backgroundColor: '#F5F5F5',
    useCustomHeader: false,
    headerGradient: undefined,
    scoreCard: {
      labelText: '餐厅评分：',
      emptyLabelText: '餐厅评分：',
      emptyValueText: '暂无',
      icon: shapePng,
      showValueWhenEmpty: true,
    },
    reviewItem: {
      dishLabelPrefix: '餐品：',
      activeStar: redStarPng,
      inactiveStar: starPng,
      dishDisplay: 'text',
      showExpandText: true,
    },
    listFooter: { emptyImage: emptyPng },
    popup: { useCustomHeader: false },
  },
  QV: {
    backgroundColor: '#F4F4F4',
    useCustomHeader: true,
    headerGradient: { startColor: '#FFF0F0', endColor: '#FFFFFF' },
    scoreCard: {
      labelText: '餐厅评分：',
      emptyLabelText: '暂无评分',
      emptyValueText: '',
      icon: wenhaoxiaoPng,
      showValueWhenEmpty: false,
    },
    reviewItem: {
      dishLabelPrefix: '好评餐品：',
      activeStar: redStarQVPng,
      inactiveStar: starQVPng,
      dishDisplay: 'tagList',
      showExpandText: false,
    },
    listFooter: { emptyImage: emptyPng },
    popup: { useCustomHeader: true },
  },
} as const

/**
 * Only the beginning counts, once outer spaces and case are evened out: ' qv-app' becomes 'QV-APP'
 * and gives 'QV'. Null, undefined and any other text fall to 'ZDK'.
 */
export const resolveTheme = (brand: unknown): ThemeKey =>
  String(brand ?? '')
    .trim()
    .toUpperCase()
    .startsWith('QV')
    ? 'QV'
    : 'ZDK'
