import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'

interface RechargeSheetHeaderProps {
  title?: string
  titlePosition?: 'left' | 'center'
  onClose: () => void
}

export function RechargeSheetHeader({ title, titlePosition = 'center', onClose }: RechargeSheetHeaderProps) {
  return (
    <View style={styles.header}>
      {title && (
        <Text role="heading" style={[styles.title, { textAlign: titlePosition }]}>
          {title}
        </Text>
      )}
      <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onClose}>
        <CloseDisc />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { height: ypx(54), paddingHorizontal: ypx(16), justifyContent: 'center' },
  title: { color: colors.text, fontSize: ypx(17), fontWeight: '600' },
  close: { position: 'absolute', top: 0, right: 0, padding: ypx(15) },
})
