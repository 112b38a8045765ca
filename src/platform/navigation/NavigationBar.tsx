/*
 * Draws a bar with a back button and the page's title from the page's config, and leaves room for
 * the phone's status bar above them.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { getSystemInfoSync } from '@/platform/system'
import { navigateBack } from './moves'
import type { PageConfig } from './pages'

/** The runtime's own header, for pages that draw none. */
export function NavigationBar({ config }: { config: PageConfig }) {
  // The status bar is part of the height and is padded away again: 20 + 44 makes a bar of 64, with
  // 44 left for the row.
  const { statusBarHeight, titleBarHeight = 44 } = getSystemInfoSync()
  // Whatever is not 'black', a missing value too, gives white, which can be read on the black
  // default background.
  const color = config.navigationBarTextStyle === 'black' ? '#000000' : '#ffffff'
  return (
    <View
      style={[
        styles.bar,
        {
          backgroundColor: config.navigationBarBackgroundColor ?? '#000000',
          paddingTop: statusBarHeight,
          height: statusBarHeight + titleBarHeight,
        },
      ]}
    >
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="返回"
        onPress={() => navigateBack()}
        style={styles.back}
      >
        <View style={[styles.chevron, { borderColor: color }]} />
      </Pressable>
      <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, { color }]}>
        {config.navigationBarTitleText}
      </Text>
      <View style={styles.back} />
    </View>
  )
}

/**
 * `back` is used twice: the empty box on the right is as wide as the button, which keeps the title
 * in the middle of the bar. The chevron is a square with two borders, whose lower left corner
 * points left after the turn.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', zIndex: 1 },
  back: { width: 56, height: 44, justifyContent: 'center', paddingLeft: 18 },
  chevron: {
    width: 11,
    height: 11,
    borderLeftWidth: 2,
    borderBottomWidth: 2,
    transform: [{ rotate: '45deg' }],
  },
  title: { flex: 1, textAlign: 'center', fontSize: 17, fontWeight: '500' },
})
