/*
 * Tells the diner that nothing has been ordered yet and offers one button, which leads to the menu
 * by the same route as the page's other exits there.
 */
import { StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { backToMenu } from './backToMenu'

export function EmptyOrder() {
  return (
    <CommonErrorView
      titleArr={['还没有点菜']}
      subtitleArr={['先去挑几样喜欢的吧']}
      btnArr={[{ text: '去点餐', handler: backToMenu }]}
      containerStyle={styles.empty}
    />
  )
}

const styles = StyleSheet.create({ empty: { marginTop: ypx(100), backgroundColor: 'transparent' } })
