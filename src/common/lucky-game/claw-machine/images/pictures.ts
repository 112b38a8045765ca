import { dome, drawn, lettering } from '@/common/lucky-game/drawing'
import { catchNow } from '@/common/lucky-game/lettering'

const steel =
  '<defs><linearGradient id="m"><stop stop-color="#8b93a8"/><stop offset=".35" stop-color="#fbfcff"/><stop offset=".7" stop-color="#c3c9d8"/><stop offset="1" stop-color="#7b8299"/></linearGradient><linearGradient id="g"><stop stop-color="#d9780f"/><stop offset=".4" stop-color="#ffe9a0"/><stop offset="1" stop-color="#e08a17"/></linearGradient></defs>'

/** One finger, from its joint at the top to its tip, as far as it reaches to the side. */
const finger = (mirrored: string) =>
  `<g ${mirrored}><path d="M42 8C16 14 4 34 8 54C10 64 18 72 30 76L34 68C26 62 21 56 21 46C21 34 30 26 46 22Z" fill="url(#m)" stroke="#5d6479" stroke-width="2" stroke-linejoin="round"/><circle cx="41" cy="12" r="6" fill="url(#g)" stroke="#9a5408" stroke-width="1.500"/></g>`

/** The finger that lies behind what is caught. */
export const clawLeft = drawn(48, 78, steel + finger(''))

/** The rope with the claw's head. The other finger has its own picture, so that the claw can close. */
export const claw = drawn(
  76,
  370,
  `${steel}<rect x="22" width="8" height="262" fill="#4d5468"/><path d="M22 6l8 6M22 22l8 6M22 38l8 6M22 54l8 6M22 70l8 6M22 86l8 6M22 102l8 6M22 118l8 6M22 134l8 6M22 150l8 6M22 166l8 6M22 182l8 6M22 198l8 6M22 214l8 6M22 230l8 6M22 246l8 6" stroke="#9aa2b8" stroke-width="3"/>
  <g transform="translate(0 8)"><rect x="12" y="250" width="28" height="16" rx="5" fill="url(#g)"/><path d="M4 274a22 14 0 0 1 44 0v18a6 6 0 0 1-6 6H10a6 6 0 0 1-6-6z" fill="url(#m)" stroke="#5d6479" stroke-width="2"/><rect x="5" y="278" width="42" height="7" fill="url(#g)"/></g>`,
)
export const clawRight = drawn(48, 78, steel + finger('transform="translate(48) scale(-1 1)"'))

const arrow = (turn: string) =>
  drawn(
    182,
    69,
    `<defs><linearGradient id="k" x2="0" y2="1"><stop stop-color="#ffe27a"/><stop offset="1" stop-color="#f79a1e"/></linearGradient></defs>
    <rect y="8" width="182" height="61" rx="30.500" fill="#a6520c"/><rect width="182" height="61" rx="30.500" fill="url(#k)"/><rect x="18" y="6" width="146" height="18" rx="9" fill="#fff" opacity=".45"/>
    <path ${turn} d="M100 14L74 30.500L100 47V37H118V24H100Z" fill="#fff" stroke="#b5570d" stroke-width="5" stroke-linejoin="round" paint-order="stroke"/>`,
  )
export const left = arrow('transform="translate(-5)"')
export const right = arrow('transform="translate(187) scale(-1 1)"')

export const startbg = drawn(516, 101, dome(516, 101))
export const starttext = drawn(354, 54, lettering(354, 54, catchNow))

/** The light on the glass in front of the prizes. */
export const glass = drawn(
  460,
  334,
  '<g fill="#fff"><path d="M60 0H130L20 334H-50Z" opacity=".13"/><path d="M150 0H172L62 334H40Z" opacity=".1"/><path d="M400 0H440L330 334H290Z" opacity=".07"/></g><rect x="3" y="3" width="454" height="328" rx="27" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="4"/>',
)
