/*
 * Draws the header's and the body's backgrounds as vertical gradients in SVG; the header's last
 * colour is the body's first.
 */
import { drawnPicture } from '@/platform/components/CachedImage'

/**
 * Without a kept aspect ratio the drawing fills whatever box it is stretched to.
 */
const ground = (height: number, from: string, to: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 ${height}" preserveAspectRatio="none"><defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="375" height="${height}" fill="url(#g)"/></svg>`,
  )

/** They go over into each other, and into the page's ground. */
export const orderPictures = {
  headerBg: ground(88, '#FFDAD5', '#FFE3DF'),
  scrollBg: ground(655, '#FFE3DF', '#F8F9FA'),
}
