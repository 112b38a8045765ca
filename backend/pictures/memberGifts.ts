/*
 * Draws the layers of a popup, 598 wide, as separate pictures: a ground with the title, a foot
 * that can lie over its lower part, and a button made by the campaign drawing. The id chooses the
 * part, and an unknown one gives undefined.
 */
import { drawCampaignButton } from './campaignButtons'
import { escaped, letters, svg } from './svg'

/**
 * Centred on 299, half the width. The words come from the request, so they are escaped before they
 * enter the markup.
 */
const text = (y: number, size: number, colour: string, words: string) =>
  `<text x="299" y="${y}" text-anchor="middle" font-size="${size}" font-weight="800" fill="${colour}" ${letters}>${escaped(words)}</text>`

/** The parts of the popup with a member's gift: "/pictures/memberGift/ground.svg?title=…". */
export function drawMemberGift(id: string, wishes: URLSearchParams): string | undefined {
  const title = wishes.get('title') ?? ''
  switch (id) {
    case 'ground':
      return svg(
        598,
        730,
        `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#ff7a4f"/><stop offset="1" stop-color="#d92b2b"/></linearGradient></defs>
        <rect width="598" height="730" rx="40" fill="url(#g)"/><g fill="#ffd98a" fill-opacity=".35"><circle cx="60" cy="44" r="9"/><circle cx="540" cy="60" r="13"/><circle cx="500" cy="24" r="6"/><circle cx="98" cy="84" r="5"/></g>
        ${text(70, 46, '#fff6dd', title)}`,
      )
    // The upper edge sags from 112 at the sides to 154 in the middle, and nothing is painted above
    // it.
    case 'foot':
      return svg(
        598,
        320,
        `<defs><linearGradient id="f" x2="0" y2="1"><stop stop-color="#f04a38"/><stop offset="1" stop-color="#c71f24"/></linearGradient></defs>
        <path d="M0 112Q299 196 598 112V280A40 40 0 0 1 558 320H40A40 40 0 0 1 0 280Z" fill="url(#f)"/><path d="M0 112Q299 196 598 112" fill="none" stroke="#ffd98a" stroke-width="4"/>`,
      )
    case 'button':
      return drawCampaignButton('490', new URLSearchParams({ h: '88', text: title }))
  }
}
