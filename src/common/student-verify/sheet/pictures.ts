/*
 * Builds the drawings for the ways to verify and for the upgrade prompt as SVG text, which
 * drawnPicture turns into image sources. The three signs share one frame through sign, while the
 * brand's picture brings its own.
 */
import { drawnPicture } from '@/platform/components/CachedImage'

/**
 * The frame sets no fill and round line ends, so a shape in a drawing has to name its own fill or
 * stroke to be seen.
 */
const sign = (drawing: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" width="72" height="72" viewBox="0 0 72 72" fill="none" stroke-linecap="round" stroke-linejoin="round">${drawing}</svg>`,
  )

/** A purse, two speech bubbles and an envelope with a scholar's cap: the ways to verify. */
export const alipaySign = sign(
  '<rect x="11" y="20" width="50" height="36" rx="8" fill="#fff"/><path d="M17 20l29-8a4 4 0 0 1 5 4v4" stroke="#fff" stroke-width="4"/><path d="M61 32H47a6 6 0 0 0 0 12h14" fill="#cfe3ff"/><circle cx="48" cy="38" r="3" fill="#1677e8"/>',
)
/**
 * The dots have the same green as this way's button in WayButton and look like holes in the
 * bubbles. The purse's clasp and the envelope's fold match their buttons likewise, so such colours
 * must change together.
 */
export const weChatSign = sign(
  '<path d="M30 13c-12 0-21 8-21 17 0 6 3 10 8 13l-2 8 9-5 6 1c0-13 9-20 21-20C49 19 41 13 30 13z" fill="#fff"/><path d="M47 31c-10 0-17 6-17 14s7 14 17 14l6-1 7 4-2-7c4-2 6-6 6-10 0-8-7-14-17-14z" fill="#d9f5e3"/><g fill="#20a95a"><circle cx="23" cy="27" r="2.500"/><circle cx="36" cy="27" r="2.500"/><circle cx="42" cy="43" r="2"/><circle cx="53" cy="43" r="2"/></g>',
)
export const mailSign = sign(
  '<rect x="11" y="26" width="50" height="34" rx="6" fill="#fff"/><path d="M15 31l21 16 21-16" stroke="#f0923c" stroke-width="4"/><path d="M36 8l22 9-22 9-22-9z" fill="#ffe9cc"/><path d="M56 18v9" stroke="#ffe9cc" stroke-width="3"/>',
)

/**
 * Its box of 155 by 146 has the proportions in which LowVersionPrompt shows it.
 */
export const brandSign = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" width="155" height="146" viewBox="0 0 155 146" fill="none">
    <rect x="12" y="8" width="130" height="130" rx="30" fill="#d62f35"/><path d="M77 34c24 0 43 8 43 15L83 112a7 7 0 0 1-12 0L34 49c0-7 19-15 43-15z" fill="#ffd27a"/>
    <path d="M77 34c24 0 43 8 43 15l-4 7c-6-7-22-11-39-11s-33 4-39 11l-4-7c0-7 19-15 43-15z" fill="#e9a24a"/><g fill="#d8503f"><circle cx="63" cy="62" r="7"/><circle cx="89" cy="66" r="7"/><circle cx="76" cy="86" r="7"/></g></svg>`,
)
