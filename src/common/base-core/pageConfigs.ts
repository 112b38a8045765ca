/*
 * Builds each look by spreading a shared base and adding fields after it, so a change to a base
 * reaches the looks made from it.
 */
import type { PageConfig } from '@/platform/navigation/pages'

/** The page draws its header and scrolls by itself. */
const ownHeader: PageConfig = {
  navigationStyle: 'custom',
  transparentTitle: 'always',
  titlePenetrate: 'YES',
  disableScroll: true,
}

/**
 * Its empty title is a default that a look can replace, as `enterpriseHome` does with its own.
 */
const whiteBar: PageConfig = {
  ...ownHeader,
  navigationBarTitleText: '',
  titleBarColor: '#ffffff',
  navigationBarTextStyle: 'black',
}

/** The looks of the ordering flow's pages. */
export const pageConfigs = {
  plain: { ...ownHeader, showTitleLoading: 'NO' },
  redBar: { ...ownHeader, navigationBarTitleText: '', titleBarColor: '#f0142d', showTitleLoading: 'NO' },
  whiteBar,
  enterpriseEntry: { ...whiteBar, showTitleLoading: 'NO' },
  enterpriseHome: {
    ...whiteBar,
    navigationBarTitleText: '企业送',
    showTitleLoading: 'NO',
    enableShareAppMessage: true,
  },
  menu: { ...ownHeader, allowsBounceVertical: 'NO', enableShareAppMessage: true },
} satisfies Record<string, PageConfig>
