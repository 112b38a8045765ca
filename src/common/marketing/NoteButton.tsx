/*
 * A preset of `MktButton` with fixed measures, larger than that component's own defaults, and a
 * gap of 48 above it.
 */
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { MktButton } from './MktButton'

interface NoteButtonProps {
  text: string
  onPress: () => unknown
}

/** The way on from a `PictureNote`. */
export const NoteButton = ({ text, onPress }: NoteButtonProps) => (
  <MktButton
    btnText={text}
    width={256}
    height={80}
    fontSize={32}
    btnStyle={styles.button}
    onPress={onPress}
  />
)

const styles = StyleSheet.create({ button: { marginTop: rpx(48) } })
