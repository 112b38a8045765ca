import { drawnPicture } from '@/platform/components/CachedImage'

const draw = (body: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 295 205"><ellipse cx="147" cy="176" rx="104" ry="12" fill="#f3ede6"/>${body}</svg>`,
  )

const shop =
  '<path d="M76 78H218V172H76Z" fill="#fff3e4"/><path d="M66 52H228L238 82H56Z" fill="#d65a4a"/><path d="M92 52L86 82H116L118 52ZM146 52V82H176L172 52ZM200 52L206 82H238L228 52Z" fill="#fbe7d3"/><rect x="90" y="100" width="54" height="42" rx="4" fill="#cfe3ea"/><path d="M164 100H200V172H164Z" fill="#b98255"/>'
const plate =
  '<circle cx="147" cy="112" r="62" fill="#fff" stroke="#eadfd2" stroke-width="3"/><circle cx="147" cy="112" r="42" fill="#fbf5ee"/><path d="M56 74v30a9 9 0 0 0 18 0V74M65 74v92M230 166V74c12 8 15 28 13 50h-13" fill="none" stroke="#b9aa9a" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>'

export const closedPicture = draw(
  `${shop}<g transform="rotate(-6 147 122)"><rect x="104" y="104" width="88" height="34" rx="6" fill="#fff" stroke="#d65a4a" stroke-width="3"/><path d="M118 121H178" stroke="#d65a4a" stroke-width="5" stroke-linecap="round"/></g>`,
)
export const failurePicture = draw(
  `${plate}<path d="M122 128C134 112 160 112 172 128" fill="none" stroke="#c9a17c" stroke-width="5" stroke-linecap="round"/><circle cx="130" cy="100" r="5" fill="#c9a17c"/><circle cx="164" cy="100" r="5" fill="#c9a17c"/>`,
)
export const orderFailedPicture = draw(
  '<path d="M100 34H194V164L178 154L162 164L147 154L132 164L116 154L100 164Z" fill="#fff" stroke="#eadfd2" stroke-width="3"/><path d="M118 60H176M118 80H176M118 100H150" stroke="#e3d6c6" stroke-width="6" stroke-linecap="round"/><circle cx="188" cy="134" r="24" fill="#d65a4a"/><path d="M179 125L197 143M197 125L179 143" stroke="#fff" stroke-width="5" stroke-linecap="round"/>',
)
/** Behind the white title of a page about an order. */
export const headerBg = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 88" preserveAspectRatio="none"><defs><linearGradient id="g" x2="1"><stop stop-color="#c61f2f"/><stop offset="1" stop-color="#e6533f"/></linearGradient></defs><path d="M0 0H375V88H0Z" fill="url(#g)"/></svg>',
)
