/*
 * Puts a single button inside the shared empty view. The label and the press handler go to the
 * button, and the remaining props pass on to the view as they came.
 */
import { StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { EmptyView, type EmptyViewProps } from './EmptyView'

/**
 * `children` is taken out because the button fills that place.
 */
interface ListEmptyProps extends Omit<EmptyViewProps, 'children'> {
  action: string
  onPress(): unknown
}

/** An empty list with one way on. */
export function ListEmpty({ action, onPress, ...empty }: ListEmptyProps) {
  return (
    <EmptyView {...empty}>
      <QVButton title={action} style={styles.button} textStyle={styles.title} onClick={onPress} />
    </EmptyView>
  )
}

const styles = StyleSheet.create({
  button: { width: ypx(140), height: ypx(38), marginTop: ypx(18) },
  title: { fontSize: ypx(14), fontWeight: '600' },
})
