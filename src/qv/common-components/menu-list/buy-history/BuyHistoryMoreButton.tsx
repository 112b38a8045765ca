import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'

interface BuyHistoryMoreButtonProps {
  isShowMoreBought?: boolean
  brand?: string
  onBtnClick(unfold: boolean): void
}

/** Shows all that the customer has bought before, or only the first few again. */
export function BuyHistoryMoreButton({
  isShowMoreBought = false,
  brand,
  onBtnClick,
}: BuyHistoryMoreButtonProps) {
  function toggle() {
    TDController.onEvent(isShowMoreBought ? 'menu_boughtretract_click' : 'menu_boughtmore_click', brand)
    onBtnClick(!isShowMoreBought)
  }
  return (
    <Pressable role="button" aria-expanded={isShowMoreBought} style={styles.button} onPress={toggle}>
      <Text style={styles.text}>{isShowMoreBought ? '收起' : '查看更多'}</Text>
      <QVIcon type={isShowMoreBought ? 'arrow-up' : 'arrow-down'} size={24} color={colors.textFaint} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: rpx(ELEMENT_HEIGHTS.BUYED_MORE),
    backgroundColor: colors.surface,
  },
  text: { fontSize: rpx(22), color: '#888888' },
})
