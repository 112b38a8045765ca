/*
 * Draws the pill that unfolds or folds a section, and reports each tap to two trackers before
 * telling the parent. It holds no state: the parent must pass the new isShowMore back, or the text
 * and arrows stay as they were.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'

interface MenuListMoreButtonProps {
  isShowMore?: boolean
  brand?: string
  /** The section's name. */
  iconName?: string
  /**
   * Gets the state that is wanted next, not the one now shown.
   */
  onBtnClick(unfold: boolean): void
}

/** Unfolds a long section, and folds it again. */
export function MenuListMoreButton({
  isShowMore = false,
  brand,
  iconName,
  onBtnClick,
}: MenuListMoreButtonProps) {
  const color = ThemeColorManager.getPrimaryColor()
  // The event is named after what the tap will do. With isShowMore false the trackers get
  // menu_seemore_click and menu_seemore, and the parent then gets true; with true they get the
  // menu_retract pair, and the parent gets false.
  function toggle() {
    const event = isShowMore ? 'menu_retract' : 'menu_seemore'
    TDController.onEvent(`${event}_click`, brand, { iconName })
    commonComponentsTracker.onEvent(event, { eventType: 'onClickEvent', params: { iconName } })
    onBtnClick(!isShowMore)
  }
  return (
    <Pressable
      role="button"
      aria-expanded={isShowMore}
      style={[styles.pill, { backgroundColor: ThemeColorManager.getSecondaryColor(0.06) }]}
      onPress={toggle}
    >
      <Text style={[styles.text, { color }]}>{isShowMore ? '收起' : '查看更多'}</Text>
      {isShowMore ? <QVIcon type="arrow-up" size={30} color={color} /> : <FadingArrows color={color} />}
    </Pressable>
  )
}

/**
 * The arrows fade downwards from 1 to 0.2, and the second and third are pulled up over the one
 * before. The opacity is also the React key, so the three values must stay different.
 */
function FadingArrows({ color }: { color: string }) {
  return (
    <View>
      {[1, 0.3, 0.2].map((opacity, index) => (
        <View key={opacity} style={{ opacity, marginTop: index ? -12 : 0 }}>
          <QVIcon type="arrow-down" size={32} color={color} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    gap: rpx(4),
    width: rpx(578),
    height: rpx(ELEMENT_HEIGHTS.MENU_MORE),
    borderRadius: rpx(28),
  },
  text: { fontSize: rpx(24), fontWeight: '500' },
})
