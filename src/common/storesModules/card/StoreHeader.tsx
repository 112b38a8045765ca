import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** Names what the list under it holds. */
export function StoreHeader({ title }: { title: string }) {
  return (
    <View style={styles.row}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { height: ypx(44), justifyContent: 'flex-end', paddingHorizontal: ypx(15) },
  title: { fontSize: ypx(14), color: colors.textFaint },
})
