/*
 * Shows the page's title bar with a back button that calls onClose, on a gradient that ends in
 * HEADER_TINT.
 */
import { StyleSheet, View } from 'react-native'
import { Header } from '@/common/base-components/Header'

/**
 * A title of 16 characters stays whole; one of 17 is cut to 16 plus "...". An empty title is
 * passed as a space.
 */
const LONGEST_TITLE = 16

export function MealHeader({ title, onClose }: { title: string; onClose(): void }) {
  return (
    <View style={styles.ground}>
      <Header
        title={title.length > LONGEST_TITLE ? `${title.slice(0, LONGEST_TITLE)}...` : title || ' '}
        color="#111111"
        leftIcon="back_grey"
        textAlign="flex-start"
        backgroundColor="transparent"
        onLeftClick={onClose}
      />
    </View>
  )
}

/** Where the header's ground ends and that of the round bar goes on. */
export const HEADER_TINT = '#FDECE6'

const styles = StyleSheet.create({
  ground: { backgroundImage: `linear-gradient(#FBDDD5, ${HEADER_TINT})` },
})
