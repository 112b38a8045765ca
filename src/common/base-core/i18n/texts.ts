import { Text as NativeText } from 'react-native'
import { createTComponent } from './createTComponent'

/** The runtime's text component is the platform's own, so the three names mean the same. */
export const Text = createTComponent(NativeText)
export const MubeText = Text
export const RnText = Text
