import { StyleSheet } from 'react-native'

/** What a pop layer that puts itself together is made of: the root holds the mask, and the content above it. */
export const floatLayerStyles = StyleSheet.create({
  rootLayer: { position: 'absolute', inset: 0, width: '100%', height: '100%', overflow: 'hidden' },
  maskLayer: { position: 'absolute', inset: 0, opacity: 0, backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  contentLayer: { position: 'absolute', left: 0, bottom: 0, zIndex: 9 },
})
