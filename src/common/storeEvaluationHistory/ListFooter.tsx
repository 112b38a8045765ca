/*
 * Draws what stands below the list of reviews, chosen by the list's status alone. An empty list
 * gets the theme's picture and a hint; a list with more to load or unfold gets a button that calls
 * back to the page. The component keeps no state, so what a tap does is up to the caller.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ListStatus } from './reviews'
import { HISTORY_LIST_THEME_CONFIG, type ThemeKey } from './theme'

interface ListFooterProps {
  theme: ThemeKey
  listStatus?: ListStatus
  /** Loads more, or unfolds what is kept apart. */
  onMoreClick(): unknown
}

/**
 * Keyed by the very statuses that show the button; a new one needs its text here as well as a
 * place in the check below.
 */
const hints = { folded: '已为您折叠帮助不大的评价', hasMore: '查看更多' }

export function ListFooter({ theme, listStatus, onMoreClick }: ListFooterProps) {
  if (listStatus === 'empty')
    return (
      <View style={styles.empty}>
        <NetworkImage
          src={HISTORY_LIST_THEME_CONFIG[theme].listFooter.emptyImage}
          mode="aspectFit"
          needDefaultImage={false}
          style={styles.picture}
        />
        <Text style={styles.footerHintText}>暂无评价，欢迎用餐后评价哦~</Text>
      </View>
    )
  // Both 'hidden' and an absent status end here. What passes is narrowed to the two keys of the
  // hints, so the lookup below finds a text.
  if (listStatus !== 'folded' && listStatus !== 'hasMore') return null
  return (
    <Pressable role="button" onPress={onMoreClick} style={styles.more}>
      <Text style={styles.footerHintText}>{hints[listStatus]}</Text>
      <Arrow direction="bottom" size={14} lineWidth={12} color={colors.textFaint} accessibilityLabel="" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: ypx(8), paddingTop: ypx(72) },
  picture: { width: ypx(120), height: ypx(120) },
  more: { height: ypx(52), flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  footerHintText: { fontSize: ypx(13), color: colors.textFaint },
})
