import { View } from 'react-native'

interface PictureProps {
  uri: string
  width: number
  height?: number
  label?: string
}

/** A drawing that comes with the app. It is there at once, so it needs no placeholder. */
export function Picture({ uri, width, height = width, label = '' }: PictureProps) {
  return (
    <View>
      <img src={uri} alt={label} width={width} height={height} draggable={false} />
    </View>
  )
}
