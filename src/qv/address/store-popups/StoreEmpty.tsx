import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { EmptyView } from '@/qv/stores/components/EmptyView'

export function StoreEmpty({ emptyTexts = '抱歉，附近无可选餐厅～', imgSrc = '' }) {
  return (
    <EmptyView
      texts={emptyTexts}
      imgSrc={imgSrc}
      iconIdx="0"
      imgStyle={styles.picture}
      txtStyle={styles.text}
    />
  )
}

const styles = StyleSheet.create({
  picture: { width: rpx(320), height: rpx(320) },
  text: { marginBottom: rpx(48), fontSize: rpx(32), color: '#333333' },
})
