import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { EmptyView } from '@/qv/stores/components/EmptyView'

interface HintProps {
  text: string
  /** The way on. */
  action?: string
  onPress?(): unknown
}

/** Says why a list has nothing to show. */
export function Hint({ text, action, onPress }: HintProps) {
  return (
    <EmptyView texts={text} iconIdx={999}>
      {action && (
        <QVButton bordered title={action} style={styles.button} textStyle={styles.title} onClick={onPress} />
      )}
    </EmptyView>
  )
}

const styles = StyleSheet.create({
  button: { width: rpx(280), height: rpx(72), marginTop: rpx(32) },
  title: { fontSize: rpx(28) },
})
