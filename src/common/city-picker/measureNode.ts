import type { View } from 'react-native'

export interface NodeLayout {
  x: number
  y: number
  width: number
  height: number
  pageX: number
  pageY: number
}

export function measureNode(view: View): Promise<NodeLayout> {
  return new Promise((resolve) =>
    view.measure((x, y, width, height, pageX, pageY) => resolve({ x, y, width, height, pageX, pageY })),
  )
}
