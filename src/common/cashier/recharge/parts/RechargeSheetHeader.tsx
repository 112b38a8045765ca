import { Pressable, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons/X'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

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
        <View style={styles.disc}>
          <X size={18} color={colors.textSoft} lineWidth={12} />
        </View>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { height: ypx(54), paddingHorizontal: ypx(16), justifyContent: 'center' },
  title: { color: colors.text, fontSize: ypx(17), fontWeight: '600' },
  close: { position: 'absolute', top: 0, right: 0, padding: ypx(13) },
  disc: {
    width: ypx(28),
    height: ypx(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(14),
    backgroundColor: colors.line,
  },
})
