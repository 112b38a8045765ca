/*
 * Draws the states in which the channel has no blocks to show: no activity in the city, no
 * position, or a failure. The first two share `Empty`, a picture with a text and one button,
 * though the activity's own picture takes its place for an unserved city. `ErrorView` reads
 * nothing from the channel's context, so it also serves the city list, which passes just a message
 * and a retry.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { useRetry } from '@/platform/useRetry'
import { useChannel } from '@/qv/superFanChannel/DataControl'

const emptyPicture = `${hostAddress('res')}uatfile/autoJson/20260611/7d0330d296074d2988434a38a718efcc.png`

interface EmptyProps {
  text: string
  button: string
  onPress: () => unknown
}

const Empty = ({ text, button, onPress }: EmptyProps) => (
  <View style={styles.empty}>
    <NetworkImage src={emptyPicture} needDefaultImage={false} style={styles.picture} />
    <Text style={styles.text}>{text}</Text>
    <ThrottleButton style={styles.button} onClick={onPress}>
      <Text style={styles.buttonText}>{button}</Text>
    </ThrottleButton>
  </View>
)

/**
 * The wrapper takes no arguments, so the press event is not handed on to `navigateBack`.
 */
const goBack = () => nav.navigateBack()

/**
 * Must be rendered where `useChannel` works. A missing or empty picture address falls back to
 * `Empty`; otherwise the whole picture is the button, and its label tells a screen reader what the
 * picture says and where a tap leads.
 */
export function NotMatchCityView() {
  const picture = useChannel().activityConfig.baseData?.notCityAreaBgImg
  if (!picture) return <Empty text="当前城市暂无活动" button="返回" onPress={goBack} />
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="当前城市暂无活动，返回" onPress={goBack}>
      <NetworkImage src={picture} mode="widthFix" needDefaultImage={false} style={styles.whole} />
    </Pressable>
  )
}

/**
 * The text is a braced expression because a plain JSX attribute would show \n as two characters
 * instead of breaking the line.
 */
export const FailLocationView = ({ onOpenSettings }: { onOpenSettings: () => unknown }) => (
  <Empty text={'需要查询您所在城市的活动\n请打开定位后再试'} button="开启定位" onPress={onOpenSettings} />
)

interface ErrorViewProps {
  errMsg?: string
  /** Tries again; without it there is only the message. */
  onRetry?: () => unknown
}

export function ErrorView({ errMsg = '', onRetry }: ErrorViewProps) {
  // Hooks must run on every render, so this one is called even without `onRetry`; hence the
  // optional call inside.
  const retry = useRetry(() => onRetry?.())
  return (
    <View style={styles.error}>
      <Text style={[styles.text, styles.message]}>{errMsg}</Text>
      {onRetry && (
        <ThrottleButton style={styles.button} onClick={retry}>
          <Text style={styles.buttonText}>重试</Text>
        </ThrottleButton>
      )}
    </View>
  )
}

/**
 * The button's radius of 44 is half its height of 88, which makes its ends round. `message` comes
 * after `text` in the style array of `ErrorView`, so its width of 600 replaces 420.
 */
const styles = StyleSheet.create({
  /** Covers the campaign's picture, on which it could not be read. */
  empty: {
    width: rpx(750),
    flexGrow: 1,
    alignItems: 'center',
    paddingTop: rpx(104),
    backgroundColor: colors.page,
  },
  picture: { width: rpx(400), height: rpx(280) },
  text: {
    width: rpx(420),
    color: colors.textSoft,
    fontSize: rpx(32),
    lineHeight: rpx(48),
    textAlign: 'center',
  },
  message: { width: rpx(600) },
  button: {
    width: rpx(352),
    height: rpx(88),
    marginTop: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(44),
    backgroundColor: colors.brand,
  },
  buttonText: { color: colors.surface, fontSize: rpx(32) },
  whole: { width: rpx(750) },
  error: { width: rpx(750), flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
})
