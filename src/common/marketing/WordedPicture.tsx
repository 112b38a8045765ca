import { useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'

interface WordedPictureProps {
  src?: string
  /** What the picture says. */
  words?: string
  /** Its size. */
  style: StyleProp<ViewStyle>
}

/** A picture that a choice hangs on: its words stand in its place as long as it is not there. */
export function WordedPicture({ src, words, style }: WordedPictureProps) {
  const [loaded, setLoaded] = useState<string>()
  return (
    <View style={[style, loaded !== src && styles.card]}>
      {loaded !== src && (
        <Text numberOfLines={4} style={styles.words}>
          {words}
        </Text>
      )}
      <NetworkImage
        src={src}
        needDefaultImage={false}
        style={StyleSheet.absoluteFill}
        onLoad={() => setLoaded(src)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    padding: ypx(8),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(12),
    backgroundColor: '#fff8e8',
  },
  words: { fontSize: ypx(16), lineHeight: ypx(23), fontWeight: '500', color: '#8f1420', textAlign: 'center' },
})
