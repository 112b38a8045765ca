import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { screen } from '@/common/base-core/metrics'

/** Where a dish stands on the picture: its middle and its width, of 375 by 812. */
export interface DishPlace {
  x: number
  y: number
  size: number
}

interface LaidTableProps {
  ground?: string
  /** Pictures of the member's own dishes, for the plates that the ground shows. */
  dishes?: readonly string[]
  places?: readonly DishPlace[]
}

/** The ground of a whole page: a table with the member's own dishes. A short phone shows the middle of it. */
export function LaidTable({ ground, dishes = [], places = [] }: LaidTableProps) {
  return (
    <View aria-hidden style={styles.table}>
      <NetworkImage src={ground} needDefaultImage={false} style={StyleSheet.absoluteFill} />
      {places.map(
        ({ x, y, size }, index) =>
          dishes[index] && (
            <NetworkImage
              key={dishes[index]}
              src={dishes[index]}
              needDefaultImage={false}
              style={{
                position: 'absolute',
                left: scale * (x - size / 2),
                top: scale * (y - size / 2),
                width: scale * size,
                height: scale * size,
              }}
            />
          ),
      )}
    </View>
  )
}

const [width, height] = [375, 812]
const scale = Math.max(screen.width / width, screen.height / height)

const styles = StyleSheet.create({
  table: {
    position: 'absolute',
    top: (screen.height - scale * height) / 2,
    left: (screen.width - scale * width) / 2,
    width: scale * width,
    height: scale * height,
    pointerEvents: 'none',
  },
})
