import { memo, type ReactNode } from 'react'
import { StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { rpx, screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { layers } from '@/common/base-core/theme'
import { ThrottleButton } from './buttons'
import { Arrow } from './icons'

const arrowColors: Record<string, string> = {
  back_black: '#5a5a5a',
  back_red: '#d93034',
  back_white: '#fff',
  back_grey: '#333',
}

export interface HeaderProps {
  title?: string
  color?: string
  /** In points of the design. */
  fontSize?: number
  /** Where the centre's content stands along the bar. */
  textAlign?: ViewStyle['justifyContent']
  /** The back arrow's colour: one of the named ones, or any. */
  leftIcon?: string
  showLeftIcon?: boolean
  /** Instead of going back a page. */
  onLeftClick?: () => unknown
  onCenterClick?: () => unknown
  showCustomLeft?: boolean
  showCustomCenter?: boolean
  showCustomRight?: boolean
  renderLeft?: () => ReactNode
  renderCenter?: () => ReactNode
  renderRight?: () => ReactNode
  backgroundColor?: string
  borderBottomColor?: string
  /** In points. */
  borderBottomWidth?: number | string
  zIndex?: number
  isTransparentTitle?: boolean
  /** The page is drawn under Android's status bar. */
  isRnTransparentTitle?: boolean
  /** Off: another bar above this one keeps the status bar's space free. */
  hasStatusBarSpace?: boolean
}

/** What the header works with, and whether it is drawn: a runtime that has a title bar of its own says so here. */
export const useProps = (props: HeaderProps) => props
export const useShow = (_props: HeaderProps) => true

/** The title bar of a page, under the status bar's space. Each of its three places can hold the page's own. */
export const Header = memo(function Header(props: HeaderProps) {
  const {
    title,
    color = '#333',
    fontSize = 18,
    textAlign = 'center',
    leftIcon = 'back_black',
    showLeftIcon = true,
    onLeftClick = () => nav.navigateBack(),
    onCenterClick,
    showCustomLeft = false,
    showCustomCenter = false,
    showCustomRight = false,
    renderLeft,
    renderCenter,
    renderRight,
    backgroundColor = '#fff',
    borderBottomColor = '#a7a7aa',
    borderBottomWidth = 0,
    zIndex = layers.header,
    isTransparentTitle = true,
    isRnTransparentTitle = false,
    hasStatusBarSpace = true,
  } = useProps(props)
  if (!useShow(props)) return null

  const { top, titleBarHeight } = screen.getArea(isTransparentTitle, isRnTransparentTitle)
  const frame = {
    zIndex,
    paddingTop: hasStatusBarSpace ? top : 0,
    backgroundColor,
    borderBottomColor,
    borderBottomWidth: Number.parseInt(String(borderBottomWidth), 10),
  }
  const center = showCustomCenter
    ? renderCenter?.()
    : Boolean(title) && (
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          style={[styles.title, { color, fontSize: ypx(fontSize) }]}
        >
          {title}
        </Text>
      )
  const centerStyle = [styles.center, { justifyContent: textAlign }]
  return (
    <View style={frame}>
      <View style={[styles.bar, { height: titleBarHeight }]}>
        {showCustomLeft ? (
          <View style={styles.left}>{renderLeft?.()}</View>
        ) : (
          <ThrottleButton accessibilityLabel="返回" style={styles.left} onClick={() => onLeftClick()}>
            {showLeftIcon && <Arrow size={20} lineWidth={16} color={arrowColors[leftIcon] ?? leftIcon} />}
          </ThrottleButton>
        )}
        {onCenterClick ? (
          <ThrottleButton style={centerStyle} onClick={onCenterClick}>
            {center}
          </ThrottleButton>
        ) : (
          <View style={centerStyle}>{center}</View>
        )}
        {showCustomRight && <View style={styles.right}>{renderRight?.()}</View>}
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  bar: { flexDirection: 'row' },
  left: { width: rpx(80), borderRadius: rpx(16), alignItems: 'center', justifyContent: 'center', zIndex: 1 },
  center: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: rpx(80),
    right: rpx(80),
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
  },
  title: { flexShrink: 1, fontWeight: '500' },
  right: {
    minWidth: rpx(10),
    marginLeft: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 1,
  },
})
