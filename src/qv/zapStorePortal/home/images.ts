import { drawnPicture } from '@/platform/components/CachedImage'

const wordmark = (color: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 335 134"><text x="167" y="86" text-anchor="middle" font-family="sans-serif" font-size="64" font-weight="800" font-style="italic" letter-spacing="6" fill="${color}">ZAP</text></svg>`,
  )

/** Stand where pictures are to come. */
export const defaultIcon = wordmark('#ffffff')
export const defaultIconGray = wordmark('#e2e2e2')
