/*
 * Shows the member's picture, level and name as one row, taken from the user record in the store.
 * Both the second and the seventh page use it, the latter in the small form.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { getUserDisplayConfig } from '@/qv/tenYears/pageData/userDisplay'
import { texts } from './textStyles'

/** Who the report is about: the picture in the frame of the level, with the level and the name. */
export function MemberBlock({ small = false }: { small?: boolean }) {
  const user = useAppSelector((state) => state.qv_tenYears.userData)
  // The test for user repeats what visible says, but TypeScript needs it to accept the fields read
  // below.
  const { visible, showFrame } = getUserDisplayConfig(user)
  if (!user || !visible) return null
  return (
    <View style={[styles.row, small && styles.small]}>
      <View style={styles.frame}>
        <NetworkImage src={user.avatar} mode="aspectFill" style={styles.picture} />
        {showFrame && (
          <NetworkImage src={user.avatarFrame} needDefaultImage={false} style={StyleSheet.absoluteFill} />
        )}
      </View>
      <View style={styles.words}>
        <Text style={styles.level}>尊贵的{user.levelText}</Text>
        <Text numberOfLines={1} style={styles.name}>
          {user.nickname}
        </Text>
      </View>
    </View>
  )
}

/**
 * The small form is scaled from its top left corner, so it stays aligned there; a transform does
 * not change the space that the row takes in the layout. The picture's radius of 23.25 is half of
 * 46.5, which makes it a circle, and the frame is drawn after it and so lies on top. The text
 * styles are flattened so that they can be spread and then given their own sizes.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(8), marginBottom: ypx(10) },
  small: { transform: [{ scale: 0.74 }], transformOrigin: 'left top' },
  frame: { width: ypx(69), height: ypx(63) },
  picture: {
    position: 'absolute',
    top: ypx(12.5),
    left: ypx(9.5),
    width: ypx(46.5),
    height: ypx(46.5),
    borderRadius: ypx(23.25),
    overflow: 'hidden',
  },
  words: { maxWidth: ypx(150), paddingTop: ypx(10) },
  level: { ...StyleSheet.flatten(texts.normal), fontSize: ypx(11), lineHeight: ypx(18) },
  name: { ...StyleSheet.flatten(texts.normal), fontSize: ypx(18), lineHeight: ypx(25) },
})
