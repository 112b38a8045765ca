import { Pressable, StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { layoutService } from '@/common/base-core/layoutService'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface CollectBarButtonProps {
  /** A picture in place of the button. */
  shoppingCartBtnDisUse?: string
  buttonText: string
  /** What a tap says; without it the button is dead. */
  disabledToast?: string
  onCleanShoppingCar?(): unknown
}

export function CollectBarButton(props: CollectBarButtonProps) {
  const { shoppingCartBtnDisUse, buttonText, disabledToast = '', onCleanShoppingCar } = props
  function press() {
    if (!disabledToast) return
    void layoutService.toast(disabledToast)
    onCleanShoppingCar?.()
  }
  return (
    <Pressable role="button" aria-label={buttonText} onPress={press}>
      {shoppingCartBtnDisUse ? (
        <NetworkImage src={shoppingCartBtnDisUse} style={styles.button} />
      ) : (
        <Text
          style={[
            styles.button,
            disabledToast ? { backgroundColor: ThemeColorManager.getPrimaryColor() } : styles.disabled,
          ]}
        >
          {buttonText}
        </Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: ypx(120),
    borderRadius: ypx(20),
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: ypx(16),
    fontWeight: '500',
    lineHeight: ypx(40),
    color: colors.surface,
  },
  disabled: { backgroundColor: colors.disabled },
})
