import { Pressable, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface ChooseGiftBottomBarProps {
  /** Off: something is still to be chosen; a tap says what. */
  isReady?: boolean
  onClick(): void
}

export function ChooseGiftBottomBar({ isReady = true, onClick }: ChooseGiftBottomBarProps) {
  return (
    <View style={styles.bar}>
      <Pressable role="button" style={[styles.button, !isReady && styles.pale]} onPress={onClick}>
        <Text style={styles.text}>加入购物车</Text>
      </Pressable>
      {screen.isIPhoneX && <View style={styles.spacer} />}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.surface },
  button: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(343),
    height: ypx(52),
    marginVertical: ypx(8),
    borderRadius: ypx(6),
    backgroundImage: 'linear-gradient(90deg, #FF7A65, #FF4647)',
  },
  pale: { backgroundImage: 'none', backgroundColor: colors.disabled },
  text: { fontSize: ypx(16), fontWeight: '500', color: colors.surface },
  spacer: { height: ypx(24) },
})
