import { drawAvatar as drawFace } from './scenes'

/** Round pictures that members can choose for themselves: something to eat on a coloured ground. */
const faces: [ground: string, drawing: string][] = [
  [
    '#ffd9a8',
    '<path d="M50 82L24 34Q50 20 76 34Z" fill="#f5b942"/><path d="M22 36Q50 16 78 36L74 42Q50 26 26 42Z" fill="#c97b35"/><g fill="#d8453a"><circle cx="44" cy="46" r="5"/><circle cx="58" cy="48" r="5"/><circle cx="50" cy="62" r="5"/></g>',
  ],
  [
    '#cfe8d5',
    '<path d="M28 46H72Q72 74 50 74T28 46Z" fill="#fff"/><path d="M30 46Q32 30 42 36Q48 24 56 34Q68 28 70 46Z" fill="#4fa35f"/><circle cx="42" cy="42" r="5" fill="#e2574c"/><circle cx="60" cy="41" r="4" fill="#f4c542"/>',
  ],
  [
    '#f8cfd0',
    '<path d="M32 44H68L62 78H38Z" fill="#fff"/><path d="M30 38H70V46H30Z" fill="#d22333"/><path d="M54 38L60 20" stroke="#d22333" stroke-width="4" stroke-linecap="round"/><path d="M36 56H64L62 68H38Z" fill="#8a4b2a"/>',
  ],
  [
    '#d6e4fa',
    '<path d="M26 56Q26 36 50 36T74 56Z" fill="#e3a04f"/><path d="M24 56H76V62H24Z" fill="#5fae5a"/><path d="M26 62H74V68H26Z" fill="#8a4b2a"/><path d="M26 68H74Q74 78 64 78H36Q26 78 26 68Z" fill="#e3a04f"/>',
  ],
  [
    '#e9dcf7',
    '<path d="M36 52H64L50 84Z" fill="#d99a4e"/><circle cx="42" cy="44" r="12" fill="#fff4e0"/><circle cx="58" cy="44" r="12" fill="#f7a6b8"/><circle cx="50" cy="32" r="12" fill="#a8d8c0"/>',
  ],
  [
    '#fbe9b7',
    '<ellipse cx="50" cy="54" rx="26" ry="20" fill="#a8553a"/><ellipse cx="50" cy="50" rx="26" ry="19" fill="#c56b48"/><path d="M36 46L44 56M48 42L56 54M60 42L66 50" stroke="#7e3a24" stroke-width="4" stroke-linecap="round"/>',
  ],
]

export const avatars = faces.map((_face, index) => `/pictures/avatar/${index}.svg`)

/** Whoever has chosen none is drawn as a face of their own. */
export function drawAvatar(id: string): string {
  const face = faces[Number(id)]
  if (!face) return drawFace(id)
  const [ground, drawing] = face
  return `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 100 100"><rect width="100" height="100" fill="${ground}"/>${drawing}</svg>`
}
