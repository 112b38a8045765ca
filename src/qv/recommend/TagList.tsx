/*
 * Shows tags as a wrapping grid of pills, or a drawing with a sentence when the list is empty. A
 * press reports the tag to the caller, who owns the list and has to pass a changed one for a tag
 * to disappear.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'

interface TagListProps {
  /**
   * Each tag is also its React key, so the list must not hold the same tag twice.
   */
  tags: string[]
  /** What a tap on a tag's end does, in a customer's words, and what stands there instead of a cross. */
  action: string
  /**
   * An empty string counts as absent and brings the cross back.
   */
  sign?: string
  /** In the place of tags when there are none. */
  nothing: string
  /**
   * Called with the tag's text; what it returns is ignored.
   */
  onPress(tag: string): unknown
}

/** The tags that the app recommends by, each with something to press. */
export function TagList({ tags, action, sign, nothing, onPress }: TagListProps) {
  if (tags.length === 0)
    return (
      <View style={styles.empty}>
        <Svg width={ypx(90)} height={ypx(90)} viewBox="0 0 90 90" fill="none">
          <path d="M14 24H54L78 45L54 66H14Z" fill="#f3f3f3" />
          <circle cx="56" cy="45" r="5" fill="#fff" />
          <path d="M22 38H42M22 50H36" stroke="#dcdcdc" strokeWidth={4} strokeLinecap="round" />
        </Svg>
        <Text style={styles.nothing}>{nothing}</Text>
      </View>
    )
  // Only the end of a pill reacts to a press, not its text. Its label joins action and tag, for
  // instance 停用 and 咖啡 to 停用咖啡, so that a screen reader can tell the pills apart; the cross has an
  // empty label of its own.
  return (
    <View style={styles.tags}>
      {tags.map((tag) => (
        <View key={tag} style={styles.tag}>
          <Text numberOfLines={1} style={styles.text}>
            {tag}
          </Text>
          <Pressable
            role="button"
            aria-label={`${action}${tag}`}
            onPress={() => onPress(tag)}
            style={styles.end}
          >
            {sign ? (
              <Text style={styles.sign}>{sign}</Text>
            ) : (
              <X size={ypx(15)} lineWidth={8} color={colors.textFaint} accessibilityLabel="" />
            )}
          </Pressable>
        </View>
      ))}
    </View>
  )
}

/**
 * A pill is 150 wide; less 14 padding and 39 for the end, 97 remain for the text, which is cut to
 * one line.
 */
const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: ypx(12) },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    width: ypx(150),
    height: ypx(32),
    paddingLeft: ypx(14),
    borderRadius: ypx(16),
    backgroundColor: '#f9f9f9',
  },
  text: { flex: 1, fontSize: ypx(14), color: '#333' },
  end: { width: ypx(39), height: ypx(32), alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: ypx(12), color: '#ff4647' },
  empty: { alignItems: 'center', paddingVertical: ypx(32) },
  nothing: { fontSize: ypx(12), color: '#b5b5b5' },
})
