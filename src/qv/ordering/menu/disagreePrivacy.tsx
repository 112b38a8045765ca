import { StyleSheet } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { nav } from '@/common/base-core/nav'
import { privacy } from '@/common/base-core/privacy'
import { colors } from '@/common/base-core/theme'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { useOneAtATime } from '@/platform/oneAtATime'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'

/** Where a customer stands who has declined the privacy policy: no ordering, but a way out and a way on. */
export default function DisagreePrivacyPage() {
  const leave = useOneAtATime(() => nav.leave())
  const agree = useOneAtATime(() => {
    privacy.setPrivacyAgree()
    return nav.redirectTo('default', getCurrentInstance().router?.params)
  })
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface} contentStyle={styles.content}>
      <CommonErrorView
        titleArr={['同意隐私政策后才能点餐哦']}
        subtitleArr={['我们需要您的位置和联系方式', '以便为您查找餐厅、配送餐品']}
        btnArr={[
          { text: '退出', handler: leave },
          { text: '同意并继续', handler: agree },
        ]}
      />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  content: { justifyContent: 'center' },
})
