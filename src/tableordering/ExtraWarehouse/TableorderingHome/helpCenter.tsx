import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { colors } from '@/common/base-core/theme'

/** Older links lead here. The help itself is a web page, which the menu opens. */
export default function HelpCenterPage() {
  return (
    <BasePage
      showCustomHeader
      renderHeader={<Header title="帮助中心" leftIcon="back_black" />}
      backgroundColor={colors.surface}
      disableScroll
    />
  )
}
