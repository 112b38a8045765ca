/*
 * Draws a sheet at the bottom of the screen with a titled header and a row of large icon buttons.
 * The caller supplies the actions and owns the popup's state; nothing is kept here. The close
 * button and the layer around the sheet both report through `onClose`, while a tap on an action
 * runs that action's own `onPress` and nothing else.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'

interface ActionSheetProps {
  title: string
  /**
   * `text` is also the React key, so two actions in one sheet must not share it. `onPress` has to
   * close the sheet itself if it should go away, since the tap does not call `onClose`.
   */
  actions: { icon: Picture; text: string; onPress: () => unknown }[]
  onClose: () => void
}

/** What the customer can do now, as large icons. */
export const ActionSheet = ({ title, actions, onClose }: ActionSheetProps) => (
  <PopupLayer atBottom label={title} onClose={onClose}>
    <View style={styles.sheet}>
      <View style={styles.header}>
        <View style={styles.rule} />
        <Text style={styles.title}>{title}</Text>
        <View style={styles.rule} />
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
          <X size={28} color={colors.textSoft} accessibilityLabel="" />
        </ThrottleButton>
      </View>
      <View style={styles.actions}>
        {actions.map(({ icon, text, onPress }) => (
          <ThrottleButton key={text} style={styles.action} onClick={onPress}>
            <CachedImage source={icon} style={styles.icon} />
            <Text style={styles.label}>{text}</Text>
          </ThrottleButton>
        ))}
      </View>
    </View>
  </PopupLayer>
)

/**
 * The row neither wraps nor scrolls. An action takes 160 + 2 × 44 = 248 of the 750 units, so three
 * fill 744 and a fourth would not fit.
 */
const styles = StyleSheet.create({
  sheet: {
    width: rpx(750),
    height: rpx(578),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  header: { height: rpx(140), flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  rule: { width: rpx(54), height: rpx(2), backgroundColor: '#ddd' },
  title: { marginHorizontal: rpx(24), fontSize: rpx(32), color: '#333' },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: rpx(112),
    height: rpx(120),
    alignItems: 'center',
    justifyContent: 'center',
  },
  actions: { flexDirection: 'row', justifyContent: 'center', marginTop: rpx(40) },
  action: { marginHorizontal: rpx(44), alignItems: 'center' },
  icon: { width: rpx(160), height: rpx(160) },
  label: { marginTop: rpx(20), fontSize: rpx(32), color: '#333' },
})
