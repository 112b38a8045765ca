import { memo, useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useMineHome } from '@/qv/mineVip/state'
import { MemberFeedsList } from './MemberFeedsList'

interface FeedsProps {
  /** "home", or anything else for the level page. */
  scene?: string
}

/** The content blocks of a member page; nothing, not even their room, when there are none. */
export const Feeds = memo(function Feeds({ scene = 'home' }: FeedsProps) {
  // What the member came for stands above them, and is seen first.
  const list = useDeferredValue(useMineHome(scene === 'home' ? 'feeds' : 'levelFeeds'))
  if (!list?.length) return null
  return (
    <View style={[styles.feeds, Boolean(list[0].title) && styles.titled]}>
      <MemberFeedsList data={list} />
      <View style={styles.end} />
    </View>
  )
})

const styles = StyleSheet.create({
  feeds: { width: '100%' },
  titled: { marginTop: rpx(-39) },
  end: { width: '100%', height: rpx(60) },
})
