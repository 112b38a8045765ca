/*
 * Supplies the pictures of the review page, mostly drawn as SVG text in code. One star outline and
 * one question mark are reused in several colours, so a change of shape reaches each look at once.
 */
import { drawnPicture } from '@/platform/components/CachedImage'
import noReviews from './noReviews.svg'

const star = 'M12 2.500l2.900 6.200 6.700.8-5 4.600 1.400 6.700-6-3.400-6 3.400 1.400-6.700-5-4.600 6.700-.8Z'

/**
 * The size sets only the drawing's coordinate box, not how large it appears; the star and the
 * question mark are both laid out for 24 units.
 */
const draw = (drawing: string, size = 24) =>
  drawnPicture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">${drawing}</svg>`)

const question = (color: string) =>
  draw(
    `<g fill="none" stroke="${color}" stroke-width="1.800" stroke-linecap="round"><circle cx="12" cy="12" r="9.500"/><path d="M9.200 9.500a2.900 2.900 0 1 1 4 2.700c-.9.400-1.200 1-1.200 2"/></g><circle cx="12" cy="17" r="1.200" fill="${color}"/>`,
  )

/** Both looks of the page show it. */
export const emptyPng = { uri: noReviews }
export const redStarPng = draw(`<path d="${star}" fill="#e4002b"/>`)
export const redStarQVPng = draw(`<path d="${star}" fill="#d62f35"/>`)
export const shapePng = question('#999999')
export const starPng = draw(`<path d="${star}" fill="#dddddd"/>`)
export const starQVPng = draw(`<path d="${star}" fill="#e8e2e2"/>`)
export const wenhaoxiaoPng = question('#b8a3a3')
