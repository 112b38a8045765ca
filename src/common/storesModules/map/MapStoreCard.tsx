/*
 * Draws one store as a card of fixed size for the map's swiper, with texts on the left and a heart
 * on the right. It keeps no state: the storeTexts helpers supply most of the wording, and the
 * parent decides whether the heart is filled and what the two presses do. Texts and heart are
 * separate Pressables side by side, so a press on the heart does not also run onPress.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { distanceOf, hoursOf, isInactive, promptsOf, tagsOf } from '@/common/storesModules/card/storeTexts'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import type { StoreRecord } from '@/qv/stores/core/wire'

/**
 * Exported because the swiper derives its scroll step and side padding from it; a card drawn at
 * another width would no longer match the index computed from the scroll offset.
 */
export const cardWidth = ypx(330)

interface MapStoreCardProps {
  store: StoreRecord
  isLiked: boolean
  onPress(): void
  onCollect(): void
}

/**
 * Tags are keyed by title, so the titles within one store have to differ. Only the first prompt
 * fits the bottom line; a store without prompts shows its opening hours there instead.
 */
export function MapStoreCard({ store, isLiked, onPress, onCollect }: MapStoreCardProps) {
  return (
    <View style={styles.card}>
      <View style={styles.line} />
      <Pressable role="link" style={styles.texts} onPress={onPress}>
        <View style={styles.row}>
          <Text style={[styles.name, isInactive(store) && styles.inactive]} numberOfLines={1}>
            {store.storename}
          </Text>
          {tagsOf(store).map(({ title, style }) => (
            <Text
              key={title}
              numberOfLines={1}
              style={[styles.tag, style === 'disabled' && styles.disabledTag]}
            >
              {title}
            </Text>
          ))}
        </View>
        <Text style={styles.address} numberOfLines={1}>
          {store.address}
        </Text>
        <Text style={styles.faint}>{distanceOf(store)}</Text>
        <View style={styles.row}>
          <StoreIcon type="info" size={12} color={colors.textFaint} />
          <Text style={styles.faint} numberOfLines={1}>
            {promptsOf(store)[0] ?? hoursOf(store)}
          </Text>
        </View>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${isLiked ? '取消收藏' : '收藏'}${store.storename}`}
        style={styles.collect}
        onPress={onCollect}
      >
        <StoreIcon type={isLiked ? 'heart_like' : 'heart'} size={28} />
      </Pressable>
    </View>
  )
}

/**
 * Order matters where styles are combined: inactive and disabledTag come later in their arrays and
 * so override the colours of name and tag. The 75% limit on the name leaves room for tags in the
 * same row.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    width: cardWidth,
    height: ypx(130),
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
    boxShadow: '0 0 6px rgba(0, 0, 0, 0.1)',
  },
  line: {
    position: 'absolute',
    left: ypx(16),
    right: 0,
    bottom: 0,
    height: 1,
    backgroundColor: '#f1f1f1',
  },
  texts: { flex: 1, justifyContent: 'space-between', paddingVertical: ypx(16), paddingLeft: ypx(16) },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  name: { maxWidth: '75%', fontSize: ypx(16), fontWeight: '500', color: '#333' },
  inactive: { color: colors.textFaint },
  tag: {
    paddingHorizontal: ypx(6),
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: ypx(8),
    fontSize: ypx(10),
    lineHeight: ypx(14),
    color: colors.brand,
    backgroundColor: 'rgba(214, 47, 53, 0.1)',
  },
  disabledTag: { borderColor: colors.line, color: colors.textFaint, backgroundColor: colors.line },
  address: { fontSize: ypx(14), lineHeight: ypx(20), color: colors.textSoft },
  faint: { fontSize: ypx(12), color: colors.textFaint },
  collect: { width: ypx(60), alignItems: 'center', justifyContent: 'center' },
})
