import { drawnPicture } from '@/platform/components/CachedImage'

/** A picture that comes with a game, in units of the design. */
export const drawn = (width: number, height: number, drawing: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>`,
  )

const gradient = (id: string, colours: readonly string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colours
    .map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`

/** The large button of an arcade machine: a red dome in a golden ring, with the light from above. */
export function dome(width: number, height: number): string {
  const depth = Math.round(height * 0.1)
  const face = height - depth
  const inner = face - 16
  return `<defs>${gradient('rim', ['#fff6cf', '#ffc94a', '#f08a1c'])}${gradient('body', ['#ff8a5c', '#f4413a', '#cf1630'])}${gradient('gloss', ['#ffffffb0', '#ffffff10'])}</defs>
    <rect y="${depth}" width="${width}" height="${face}" rx="${face / 2}" fill="#a3460f"/>
    <rect width="${width}" height="${face}" rx="${face / 2}" fill="url(#rim)"/>
    <rect x="8" y="8" width="${width - 16}" height="${inner}" rx="${inner / 2}" fill="#9c0f26"/>
    <rect x="8" y="8" width="${width - 16}" height="${inner - 5}" rx="${(inner - 5) / 2}" fill="url(#body)"/>
    <rect x="${face * 0.36}" y="13" width="${width - face * 0.72}" height="${inner * 0.4}" rx="${inner * 0.2}" fill="url(#gloss)"/>`
}

/** Four letters across the picture's middle, as high as this share of it. */
export function lettering(width: number, height: number, outlines: string, share = 0.9): string {
  const size = Math.min(height * share, (width - 8) / 4.24)
  const gap = size * 0.06
  const left = (width - 4 * size - 3 * gap) / 2
  const scale = size / 100
  return `<path transform="translate(${left + gap * 1.5} ${height / 2 + size * 0.37}) scale(${scale})" d="${outlines}" fill="#fffaf0" stroke="#a80f22" stroke-width="9" stroke-linejoin="round" paint-order="stroke"/>`
}
