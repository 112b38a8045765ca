/*
 * Draws the bar and the strip of text that float over the sign-in page, so they take no room in
 * its layout. It keeps no state: the page passes `isScrolled`, and that one flag turns the ink,
 * the bar's background and the strip's shade together. A press on the gift goes to `onPrizes`.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { ypx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

interface SignHeaderProps {
  title: string
  tip: string
  /** The page is scrolled, and its picture no longer lies behind the bar. */
  isScrolled: boolean
  onPrizes(): unknown
}

/** Lies over the page's top picture. */
export function SignHeader({ title, tip, isScrolled, onPrizes }: SignHeaderProps) {
  // Title, left icon and gift share one colour. It has to change together with the background,
  // since white ink would vanish on the white bar.
  const ink = isScrolled ? colors.text : '#fff'
  return (
    <View style={styles.header}>
      <Header
        title={title}
        color={ink}
        leftIcon={ink}
        backgroundColor={isScrolled ? '#fff' : 'transparent'}
        showCustomRight
        renderRight={() => (
          <Pressable role="button" aria-label="我的奖品" onPress={onPrizes} style={styles.prizes}>
            <GiftSign colour={ink} />
          </Pressable>
        )}
      />
      <View style={[styles.strip, isScrolled && styles.overCards]}>
        <Text numberOfLines={2} style={styles.tip}>
          {tip}
        </Text>
      </View>
    </View>
  )
}

const GiftSign = ({ colour }: { colour: string }): ReactNode => (
  <Svg width={ypx(24)} height={ypx(24)} viewBox="0 0 24 24" fill="none" stroke={colour} strokeWidth={1.6}>
    <path d="M4 11h16v9H4zM3 7h18v4H3zM12 7v13M12 7C8 1 4 6 12 7C20 6 16 1 12 7" />
  </Svg>
)

/**
 * The strip darkens from 0.35 to 0.75 when scrolled, so its words stay readable over the cards
 * passing beneath. `overCards` must come after `strip` in the style array to win.
 */
const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: layers.header },
  prizes: {
    width: ypx(30),
    height: ypx(30),
    marginRight: ypx(14),
    alignItems: 'center',
    justifyContent: 'center',
  },
  strip: {
    minHeight: ypx(28),
    justifyContent: 'center',
    paddingHorizontal: ypx(16),
    paddingVertical: ypx(4),
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  overCards: { backgroundColor: 'rgba(0, 0, 0, 0.75)' },
  tip: { textAlign: 'center', fontSize: ypx(12), color: colors.surface },
})
