/*
 * Makes the player's white icons from SVG drawings, as components that take a size.
 */
import { rpx } from '@/common/base-core/metrics'
import { CachedImage, drawnPicture } from '@/platform/components/CachedImage'

/**
 * Takes the inner shapes only; the frame around them sets a 30 by 30 view box and the white fill.
 */
const icon = (drawing: string) => {
  // Made once per icon, outside the component, so renders share one source.
  const source = drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 30" fill="#fff">${drawing}</svg>`,
  )
  return ({ size }: { size: number }) => (
    <CachedImage source={source} style={{ width: rpx(size), height: rpx(size) }} />
  )
}

export const PlayIcon = icon(
  '<path d="M8 4.500v21a1 1 0 0 0 1.500.8l17-10.500a1 1 0 0 0 0-1.600l-17-10.500A1 1 0 0 0 8 4.500z"/>',
)
export const PauseIcon = icon(
  '<rect x="7" y="4" width="6" height="22" rx="1.500"/><rect x="17" y="4" width="6" height="22" rx="1.500"/>',
)
export const SoundIcon = icon(
  '<path d="M4 11h5l7-6v20l-7-6H4z"/><path d="M20 10a7 7 0 0 1 0 10M23 6.500a12 12 0 0 1 0 17" fill="none" stroke="#fff" stroke-width="2.500" stroke-linecap="round"/>',
)
