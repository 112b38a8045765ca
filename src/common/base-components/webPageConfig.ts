import { colors } from '@/common/base-core/theme'
import type { PageConfig } from '@/platform/navigation/pages'

/** The frame of a page that shows a web page. */
export const webPageConfig = (title: string): PageConfig => ({
  navigationBarTitleText: title,
  navigationStyle: 'default',
  navigationBarBackgroundColor: '#fff',
  navigationBarTextStyle: 'black',
  backgroundColor: colors.surface,
  disableScroll: true,
})
