import { useEffect, useState } from 'react'
import { ActivityIndicator, Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native'

interface FixedHeightImageProps {
  source: { uri: string }
  fixedHeight: number
  style?: StyleProp<ImageStyle>
}

/** A picture that is as wide as its proportions ask at a given height. */
export function FixedHeightImage({ source: { uri }, fixedHeight: height, style }: FixedHeightImageProps) {
  const [ratio, setRatio] = useState<number | 'failed'>()
  useEffect(() => {
    setRatio(undefined)
    Image.getSize(
      uri,
      (wide, high) => setRatio(wide / high || 'failed'),
      () => setRatio('failed'),
    )
  }, [uri])

  if (ratio === undefined) return <ActivityIndicator color="#333" style={{ width: height, height }} />
  if (ratio === 'failed') return <View style={[styles.failed, { minWidth: height, height }]} />
  return <Image source={{ uri }} resizeMode="cover" style={[{ width: height * ratio, height }, style]} />
}

const styles = StyleSheet.create({ failed: { flexGrow: 1, backgroundColor: '#f0f0f0' } })
