import type { RefObject } from 'react'
import type { View } from 'react-native'
import { elementOf } from '@/platform/element'
import { measureNode, type NodeLayout } from '@/platform/measure'

/** Where a page's footer stands on the screen; null while it is not drawn. */
export const getFooterLayout = async ({
  footerRef,
}: {
  footerRef?: RefObject<View | null>
}): Promise<NodeLayout | null> =>
  footerRef && elementOf(footerRef.current)?.isConnected ? measureNode(footerRef.current) : null
