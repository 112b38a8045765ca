/*
 * Lays out a sheet's head as a row: the texts take the free width, then come the children and the
 * close badge. Each text goes through textLines, which parts a line limit from the style. The
 * row's own look is registered as a class when the module loads, and ex-class and style are laid
 * over it.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'

/** A text style may also say how many lines the text gets. */
export type LinesStyle = StyleProp<TextStyle & { numberOfLines?: number }>

export interface FloatLayoutHeadProps {
  title?: string
  subTitle?: string
  style?: StyleProp<ViewStyle>
  titleTextStyle?: LinesStyle
  subTitleTextStyle?: LinesStyle
  className?: string
  'ex-class'?: string
  /** Without it there is no close badge. */
  onClose?: ((event: unknown) => void) | false
  children?: ReactNode
}

/** The roomy head of a sheet: a title over a second line, and a round badge that closes. */
export function FloatLayoutHead(props: FloatLayoutHeadProps) {
  const { title, subTitle, titleTextStyle, subTitleTextStyle, onClose, children } = props
  const { className = '', 'ex-class': exClass, style } = props
  // An empty title or subtitle draws no Text: `!!` turns '' into false, since a bare string may
  // not stand in a View.
  return (
    <View style={[classStyles(`nb-fl-head ${className}`), classStyles(exClass), style]}>
      <View style={styles.texts}>
        {!!title && <Text {...textLines(1, [styles.title, titleTextStyle])}>{title}</Text>}
        {!!subTitle && <Text {...textLines(2, [styles.subTitle, subTitleTextStyle])}>{subTitle}</Text>}
      </View>
      {children}
      {onClose && (
        <ThrottleButton accessibilityLabel="关闭" style={styles.badge} onClick={onClose}>
          <X size={20} color="#333" lineWidth={12} />
        </ThrottleButton>
      )}
    </View>
  )
}

/**
 * numberOfLines is a property of Text and not a style, so it is taken out of the flattened style.
 * The caller's style comes later in the list and wins: the subtitle's default is 2, and {
 * numberOfLines: 3 } in subTitleTextStyle gives three lines.
 */
function textLines(lines: number, textStyle: LinesStyle) {
  const { numberOfLines = lines, ...style } = StyleSheet.flatten(textStyle)
  return { numberOfLines, style }
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: rpx(120),
    paddingHorizontal: rpx(32),
    paddingVertical: rpx(16),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#e5e5e5',
  },
  texts: { flex: 1 },
  title: { fontSize: rpx(36), lineHeight: rpx(44), color: '#333', fontWeight: '500' },
  subTitle: { maxWidth: rpx(530), fontSize: rpx(24), lineHeight: rpx(32), color: colors.textFaint },
  badge: {
    width: rpx(64),
    height: rpx(64),
    marginLeft: rpx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(32),
    backgroundColor: '#ececec',
  },
})

// The component looks the name up while it renders, so registering it after the styles are made is
// early enough.
registerClasses({ 'nb-fl-head': styles.head })
