import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'

/** Keeps touches off the screen while it is drawn. */
export function Loading() {
  return (
    <ModalWrapper zIndex={999} showBgColor={false} useBackHandler={false}>
      <View role="status" style={styles.box}>
        <ActivityIndicator color={colors.surface} size={ypx(50)} />
        <Text style={styles.caption}>加载中</Text>
      </View>
    </ModalWrapper>
  )
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(12),
    width: ypx(145),
    height: ypx(130),
    borderRadius: ypx(12),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  caption: { fontSize: ypx(12), color: colors.surface },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentLoading', { default: Loading })
