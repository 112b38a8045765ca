import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface AddButtonProps {
  title: string
  /** The address of what is added; half of it is seen at the button's left end. */
  picture?: string
  onPress(): void
}

/** A small red pill that adds something along the way. */
export function AddButton({ title, picture, onPress }: AddButtonProps) {
  return (
    <Pressable role="button" style={styles.pill} onPress={onPress}>
      {picture && <CachedImage source={{ uri: picture }} style={styles.picture} />}
      <QVIcon type="add" size={24} color={colors.surface} />
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(64),
    height: ypx(20),
    borderRadius: ypx(14),
    backgroundColor: colors.kitRed,
  },
  picture: { position: 'absolute', left: ypx(-10), zIndex: -1, width: ypx(20), height: ypx(20) },
  title: { fontSize: ypx(11), fontWeight: 'bold', color: colors.surface },
})
