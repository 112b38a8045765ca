/*
 * Puts a product's title into the shared page header and lets the owner fade the whole through a
 * ref. Calling setOpacity renders only this header again, not its owner.
 */
import { type Ref, useImperativeHandle, useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { Header, type HeaderProps } from '@/common/base-components/Header'
import { ypx } from '@/common/base-core/metrics'

interface PopLayoutHeaderProps extends Omit<HeaderProps, 'hasStatusBarSpace'> {
  ref?: Ref<{ setOpacity(opacity: number): void }>
  titleLines?: number
  style?: StyleProp<ViewStyle>
  /** It stands under another header. */
  twoHeader?: boolean
  /** At first. */
  opacity?: number
}

/** The page header of a product that has grown to the whole screen. */
export function PopLayoutHeader({
  ref,
  title,
  titleLines = 2,
  color = '#111',
  fontSize = 16,
  style,
  twoHeader = false,
  opacity = 1,
  ...header
}: PopLayoutHeaderProps) {
  // The prop gives just the first value; later changes to it are ignored in favour of setOpacity.
  const [shownOpacity, setOpacity] = useState(opacity)
  useImperativeHandle(ref, () => ({ setOpacity }), [])
  const drawTitle = () => (
    <Text
      role="heading"
      numberOfLines={titleLines}
      style={[styles.title, { color, fontSize: ypx(fontSize) }]}
    >
      {title}
    </Text>
  )
  // The order of the props matters: a caller's header props may replace the drawn title, but
  // hasStatusBarSpace comes last and follows twoHeader alone.
  return (
    <View style={[{ opacity: shownOpacity }, style]}>
      <Header showCustomCenter renderCenter={drawTitle} {...header} hasStatusBarSpace={!twoHeader} />
    </View>
  )
}

const styles = StyleSheet.create({
  title: { flexShrink: 1, fontWeight: '500', textAlign: 'center' },
})
