import type { KeyboardEvent, Ref } from 'react'
import { StyleSheet, type ViewProps } from 'react-native'
import { unstable_createElement } from 'react-native-web'

interface CanvasProps extends ViewProps {
  ref?: Ref<HTMLCanvasElement>
  /** In pixels of the drawing; the style says how large it is on the screen. A new value wipes the drawing. */
  width?: number
  height?: number
  onKeyDown?(event: KeyboardEvent): void
}

/** A surface that its owner draws on. */
export function Canvas({ style, ...props }: CanvasProps) {
  return unstable_createElement('canvas', { ...props, style: [styles.surface, style] })
}

const styles = StyleSheet.create({ surface: { display: 'flex' } })
