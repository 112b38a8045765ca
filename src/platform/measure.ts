import type { View } from 'react-native'
import { elementOf } from './element'

/** Where a view stands, in screen points: in its parent (x, y) and on the screen (pageX, pageY). */
export interface NodeLayout {
  x: number
  y: number
  width: number
  height: number
  pageX: number
  pageY: number
}

/** Measures a mounted view as it is drawn at this moment, also in the middle of a motion. */
export function measureNode(view: View | null): NodeLayout {
  const element = elementOf(view)!
  const { left: pageX, top: pageY, width, height } = element.getBoundingClientRect()
  const parent = element.parentElement!.getBoundingClientRect()
  return { x: pageX - parent.left, y: pageY - parent.top, width, height, pageX, pageY }
}
