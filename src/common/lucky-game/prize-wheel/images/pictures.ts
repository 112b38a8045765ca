/*
 * Draws the wheel's own pictures as SVG in code: the hand, the mark and the button. Their sizes
 * are those that the wheel's styles give them, so a change here needs one there.
 */
import { dome, drawn, lettering } from '@/common/lucky-game/drawing'
import { drawNow } from '@/common/lucky-game/lettering'

/** The hand of the wheel: a golden hub that points at one of the fields. */
export const pointer = drawn(
  164,
  164,
  `<defs><linearGradient id="h" x2="0" y2="1"><stop stop-color="#fff6cf"/><stop offset=".5" stop-color="#ffc94a"/><stop offset="1" stop-color="#e07a12"/></linearGradient><radialGradient id="c" cx=".4" cy=".3"><stop stop-color="#ff9a6a"/><stop offset=".6" stop-color="#ec3236"/><stop offset="1" stop-color="#a80f22"/></radialGradient></defs>
  <path d="M82 0L112 52H52Z" fill="#a3460f"/><path d="M82 2L108 50H56Z" fill="url(#h)"/><circle cx="82" cy="86" r="54" fill="#a3460f" opacity=".5"/><circle cx="82" cy="82" r="54" fill="url(#h)"/><circle cx="82" cy="82" r="43" fill="url(#c)"/>
  <path d="M82 54l8 18 20 2-15 13 5 20-18-11-18 11 5-20-15-13 20-2z" fill="#fff3c4"/><ellipse cx="68" cy="55" rx="16" ry="8" fill="#fff" opacity=".35" transform="rotate(-24 68 55)"/>`,
)

/** Lies around the prize that the light is on. */
export const mark = drawn(
  90,
  90,
  '<rect x="4" y="4" width="82" height="82" rx="22" fill="#fff" fill-opacity=".25" stroke="#ff9d1e" stroke-width="8"/><rect x="4" y="4" width="82" height="82" rx="22" fill="none" stroke="#fff3c0" stroke-width="3"/>',
)

/**
 * The letters are centred in a height of 80, not 88, because the dome's face ends at 79 and the
 * rest is its lower edge. The share makes them 80 * 0.66 = 52.8 units high.
 */
export const drawButton = drawn(518, 88, `${dome(518, 88)}${lettering(518, 80, drawNow, 0.66)}`)
