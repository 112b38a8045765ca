import { Fragment } from 'react'
import { usePageSelector } from '@/common/base-core/pageStore/pageStore'
import type { Portal } from './basePop'

/** Draws the page's open popups, each above those opened before it. */
export function PopPortalHost() {
  const popState = usePageSelector((state): { portals?: Portal[] } | undefined => state.base_pop)
  // For whoever debugs the app from outside.
  console.log('popState----', popState)
  if (!Array.isArray(popState?.portals)) return null
  return popState.portals.map(({ id, component }) => <Fragment key={`key_${id}`}>{component}</Fragment>)
}
