/*
 * Draws one review as a card: name and day, stars, text, tags and dishes. The row comes in already
 * masked, formatted and freed of missing values, so this code decides only what to leave out and
 * how the theme wants it shown. The one thing it remembers is whether a long text is unfolded.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ReviewRow } from './reviews'
import { HISTORY_LIST_THEME_CONFIG, type ThemeKey } from './theme'

interface ReviewItemProps {
  review: ReviewRow
  theme: ThemeKey
}

/** From so many letters a brand that folds long reviews folds them. */
const longText = 60

/** What one guest said. */
export function ReviewItem({ review, theme }: ReviewItemProps) {
  // The theme decides whether long texts fold and how dishes appear: as text after the label, or
  // as a list of tags. Either way the dish block hangs on dishInfo, and an empty one leaves out
  // the label too.
  const { reviewItem } = HISTORY_LIST_THEME_CONFIG[theme]
  const { userName, reviewDate, score, productScore, tags, dishTags, dishInfo, text } = review
  // Kept in the row itself, so a row that the list unmounts and mounts again starts folded.
  const [isOpen, setOpen] = useState(false)
  // A text of exactly 60 is shown in full and one of 61 is cut to three lines. The length counts
  // UTF-16 units, so an emoji usually counts as two or more. The count stands in for the real
  // number of lines, which is not measured.
  const canExpand = reviewItem.showExpandText && text.length > longText
  return (
    <View role="listitem" style={styles.row}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.name}>
          {userName}
        </Text>
        <Text style={styles.date}>{reviewDate}</Text>
      </View>
      <Stars title="餐厅" score={score} theme={theme} />
      {productScore !== null && <Stars title="餐品" score={productScore} theme={theme} />}
      {Boolean(text) && (
        <Text numberOfLines={canExpand && !isOpen ? 3 : undefined} style={styles.text}>
          {text}
        </Text>
      )}
      {canExpand && (
        <Text role="button" style={styles.expand} onPress={() => setOpen(!isOpen)}>
          {isOpen ? '收起' : '展开'}
        </Text>
      )}
      {tags.length > 0 && <Tags tags={tags} />}
      {dishInfo && (
        <View style={styles.dishes}>
          <Text style={styles.dishLabel}>
            {reviewItem.dishLabelPrefix}
            {reviewItem.dishDisplay === 'text' && dishInfo}
          </Text>
          {reviewItem.dishDisplay === 'tagList' && <Tags tags={dishTags} isDish />}
        </View>
      )}
    </View>
  )
}

/**
 * The pictures show whole stars only: 4.5 rounds to five lit ones, 4.4 to four, and 0 lights none.
 * The spoken label keeps the score as it came, so it can be finer than the picture.
 */
function Stars({ title, score, theme }: { title: string; score: number; theme: ThemeKey }) {
  const { activeStar, inactiveStar } = HISTORY_LIST_THEME_CONFIG[theme].reviewItem
  return (
    <View role="img" aria-label={`${title}${score}星`} style={styles.stars}>
      <Text style={styles.starTitle}>{title}</Text>
      {[1, 2, 3, 4, 5].map((star) => (
        <NetworkImage
          key={star}
          src={star <= Math.round(score) ? activeStar : inactiveStar}
          needDefaultImage={false}
          style={styles.star}
        />
      ))}
    </View>
  )
}

/**
 * The dish colours come second in the style list because later styles override earlier ones.
 */
const Tags = ({ tags, isDish = false }: { tags: string[]; isDish?: boolean }) => (
  <View style={styles.tags}>
    {tags.map((tag) => (
      <Text key={tag} numberOfLines={1} style={[styles.tag, isDish && styles.dish]}>
        {tag}
      </Text>
    ))}
  </View>
)

/**
 * The name may shrink so that a long one is cut and leaves the date its room. The dish label has
 * the line height of a tag, which keeps the two level when they stand side by side.
 */
const styles = StyleSheet.create({
  row: {
    gap: ypx(8),
    marginHorizontal: ypx(12),
    marginTop: ypx(10),
    padding: ypx(14),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: ypx(12) },
  name: { flexShrink: 1, fontSize: ypx(15), fontWeight: '500', color: colors.text },
  date: { fontSize: ypx(12), color: colors.textFaint },
  stars: { flexDirection: 'row', alignItems: 'center', gap: ypx(3) },
  starTitle: { marginRight: ypx(5), fontSize: ypx(12), color: colors.textSoft },
  star: { width: ypx(14), height: ypx(14) },
  text: { fontSize: ypx(14), lineHeight: ypx(21), color: colors.text },
  expand: { alignSelf: 'flex-start', fontSize: ypx(13), color: colors.brand },
  tags: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', gap: ypx(6) },
  tag: {
    paddingHorizontal: ypx(8),
    fontSize: ypx(12),
    lineHeight: ypx(22),
    borderRadius: ypx(4),
    color: colors.textSoft,
    backgroundColor: colors.page,
  },
  dish: { color: colors.brand, backgroundColor: colors.brandPale },
  dishes: { flexDirection: 'row' },
  dishLabel: { fontSize: ypx(12), lineHeight: ypx(22), color: colors.textFaint },
})
