import { Image, StyleSheet, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { storeLook } from '@/qv/stores/card/storeLook'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { Selection } from './selection'

export interface SecondButton {
  title: string
  onPress(): unknown
}

interface ConfirmBarProps {
  selection?: Selection
  secondButton?: SecondButton
  /** Instead of an order, when the store is chosen for something else. */
  confirmTitle?: string
  onConfirm(): unknown
}

function titleOf(selection?: Selection, confirmTitle?: string) {
  if (!selection) return '请选择餐厅'
  if (confirmTitle) return confirmTitle
  if (!selection.closed) return '去点餐'
  return selection.disableBooking ? '暂停营业' : '预约点餐'
}

export function ConfirmBar({ selection, secondButton, confirmTitle, onConfirm }: ConfirmBarProps) {
  const place = storesUtils.findPickupStore(selection?.parentStore, selection?.storeCodeCurrent)
  const [skin] = calculate_appearance_config({ ids: [{ id: 'store_popup_bar_img' }] })
  const size = secondButton ? styles.confirm : styles.large
  const backgroundColor = place && !storesUtils.isDisabled(place) ? storeLook(place).color : colors.disabled
  return (
    <View style={styles.bar}>
      {skin && <Image source={{ uri: skin }} style={StyleSheet.absoluteFill} />}
      {secondButton && (
        <QVButton
          bordered
          title={secondButton.title}
          titleColor={colors.text}
          style={styles.second}
          onClick={secondButton.onPress}
        />
      )}
      <QVButton
        title={titleOf(selection, confirmTitle)}
        disabled={!selection}
        style={[size, { backgroundColor }]}
        disabledStyle={[size, styles.disabled]}
        onClick={onConfirm}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    zIndex: 199,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(12),
    height: screen.isIPhoneX ? Math.max(90, ypx(90)) : ypx(78),
    paddingBottom: screen.isIPhoneX ? 22 : 0,
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.06)',
  },
  second: { width: ypx(160), height: ypx(44), borderRadius: ypx(22), borderColor: '#ddd' },
  confirm: { width: ypx(171), height: ypx(49), borderRadius: ypx(25) },
  large: { width: ypx(343), height: ypx(49), borderRadius: ypx(25) },
  disabled: { backgroundColor: colors.disabled },
})
