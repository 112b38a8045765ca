import type { View } from 'react-native'
import { measureNode } from '@/platform/measure'
import type { Position } from './pizza'

/** Where a view's top left corner is on the screen, at this moment. */
export function positionOf(view: View | null): Position | undefined {
  if (!view) return
  const { pageX, pageY } = measureNode(view)
  return [pageX, pageY]
}
