/*
 * Draws the two kinds of chip that fill a `ChipRow`: a text pill and a round picture with a name
 * below. Both are tabs within the row's tab list and learn from outside whether they are selected.
 * The remaining props, `ref` among them, are spread on the pressable element; through that ref the
 * row finds the chosen chip to bring it to the middle.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { drawnPicture } from '@/platform/components/CachedImage'
import type { TrackingRecord } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { TrackedButton } from '@/qv/common-components/menu-list/TrackedButton'
import type { ChipProps } from './ChipRow'

/**
 * Must differ from the id of every real option, since `PictureChip` chooses the drawn picture by
 * it.
 */
export const ALL_OPTIONS = -1

/** A secondary class. */
export function Pill({
  option,
  isSelected,
  ...button
}: ChipProps & { tracking: TrackingRecord; onPress(): void }) {
  // Read on each render and not in the style sheet, which is built once, so a changed theme colour
  // shows at the next render. When the pill is not selected, `marked` is false and the style list
  // skips it.
  const color = ThemeColorManager.getPrimaryColor()
  const marked = isSelected && {
    borderColor: color,
    backgroundColor: ThemeColorManager.getSecondaryColor(0.06),
  }
  return (
    <TrackedButton {...button} role="tab" aria-selected={isSelected} style={[styles.pill, marked]}>
      <Text style={[styles.pillText, isSelected && { color }]}>{option.name}</Text>
    </TrackedButton>
  )
}

/** Something to filter by, such as a crust. */
export function PictureChip({
  option,
  isSelected,
  color,
  ...button
}: ChipProps & { color: string; onPress(): void }) {
  // The frame has its border in either state, in the surface colour when not selected, so choosing
  // a chip does not shift the picture.
  return (
    <Pressable {...button} role="tab" aria-label={option.name} aria-selected={isSelected} style={styles.cell}>
      <View style={[styles.frame, isSelected && { borderColor: color }]}>
        <QVNetImage
          src={option.id === ALL_OPTIONS ? allPicture : option.imgUrl}
          mode="aspectFill"
          style={styles.picture}
        />
      </View>
      <Text numberOfLines={1} style={[styles.name, isSelected && { color }]}>
        {option.name}
      </Text>
      {!!option.label && (
        <Text numberOfLines={1} style={styles.badge}>
          {option.label}
        </Text>
      )}
    </Pressable>
  )
}

/**
 * Made once, when the module loads. `PictureChip` can refer to it from further up because it reads
 * it only while rendering.
 */
const allPicture = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 72"><rect width="72" height="72" fill="#FFF3E4"/>
    <path d="M34 34V15A19 19 0 0 0 15 34ZM38 34H57A19 19 0 0 0 38 15ZM38 38V57A19 19 0 0 0 57 38ZM34 38H15A19 19 0 0 0 34 57Z" fill="#E9A23B"/>
  </svg>`,
)

/**
 * The radii are half the sizes: 28 for a pill 56 high, 40 for the frame of 80. The border of 4 on
 * both sides leaves 72 for the picture, hence its 36. Change a size and its radius together.
 */
const styles = StyleSheet.create({
  pill: {
    justifyContent: 'center',
    height: rpx(56),
    paddingHorizontal: rpx(20),
    borderWidth: rpx(2),
    borderRadius: rpx(28),
    borderColor: '#F4F4F4',
    backgroundColor: colors.page,
  },
  pillText: { fontSize: rpx(24), fontWeight: '500', color: '#111111' },
  cell: { alignItems: 'center', width: rpx(100), paddingTop: rpx(8) },
  frame: {
    width: rpx(80),
    height: rpx(80),
    borderWidth: rpx(4),
    borderRadius: rpx(40),
    borderColor: colors.surface,
  },
  picture: { flex: 1, borderRadius: rpx(36) },
  name: { marginTop: rpx(4), fontSize: rpx(22), lineHeight: rpx(30), color: '#888' },
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: rpx(6),
    borderRadius: rpx(8),
    backgroundColor: '#F58219',
    fontSize: rpx(22),
    lineHeight: rpx(28),
    color: colors.surface,
  },
})
