import type { View } from 'react-native'
import { measureNode, type NodeLayout } from '@/platform/measure'

export const layoutMeasure = {
  /** Where a view lies on the screen; nothing for one that is not there. */
  async getLayout(view?: View | null): Promise<NodeLayout | undefined> {
    try {
      return view ? measureNode(view) : undefined
    } catch {
      return undefined
    }
  },
}
