/*
 * Shows a titled block of words as tappable pills and hands the tapped word to `onWord`. The block
 * keeps no list of its own: the caller owns the words and has to pass a shorter list after
 * `onDelete`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { BinIcon } from '@/qv/common-components/common/icons/drawings'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'

interface SearchWordsProps {
  title: string
  /**
   * Each word is also its React key, so the list must not hold the same word twice.
   */
  words?: string[]
  onWord(word: string): void
  onDelete?(): void
}

/** Words that a tap searches for, in at most three rows. */
export function SearchWords({ title, words = [], onWord, onDelete }: SearchWordsProps) {
  // With no words the title and the bin go too, not just the pills.
  if (words.length === 0) return null
  return (
    <View role="group" aria-label={title} style={styles.block}>
      <View style={styles.titleRow}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {onDelete && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`删除${title}`}
            style={styles.bin}
            onPress={onDelete}
          >
            <BinIcon size={40} />
          </Pressable>
        )}
      </View>
      <View style={styles.words}>
        {words.map((word) => (
          <QVTag key={word} type="button" title={word} style={styles.word} onTagClick={() => onWord(word)} />
        ))}
      </View>
    </View>
  )
}

/**
 * The height of `words` is three rows: a pill of 54 and its top margin of 12 make 66, and 3 × 66 =
 * 198. Further rows are cut off, so a change to the pill's height or margin has to change this
 * number too. The bin's padding of 20 enlarges the area to tap, and the margin of -20 keeps that
 * from making the title row taller.
 */
const styles = StyleSheet.create({
  block: { paddingTop: rpx(30), paddingBottom: rpx(12), paddingHorizontal: rpx(32) },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: rpx(12),
  },
  title: { fontSize: rpx(32), fontWeight: '500', color: '#111111' },
  bin: { margin: rpx(-20), padding: rpx(20) },
  words: { flexDirection: 'row', flexWrap: 'wrap', maxHeight: rpx(198), overflow: 'hidden' },
  word: { marginTop: rpx(12), marginRight: rpx(12) },
})
