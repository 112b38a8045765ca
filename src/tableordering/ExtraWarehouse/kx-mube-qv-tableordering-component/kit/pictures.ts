import { colors } from '@/common/base-core/theme'
import { drawnPicture, type Picture } from '@/platform/components/CachedImage'

const draw = (viewBox: string, look: string, body: string) =>
  drawnPicture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" ${look}>${body}</svg>`)

const line = (color: string, width = 2) =>
  `fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`

const icon = (body: string, color = '#333', width?: number) => draw('0 0 24 24', line(color, width), body)

const arrow = '<path d="M15 4L7 12L15 20"/>'
const plate = '<circle cx="50" cy="50" r="17"/><circle cx="50" cy="50" r="10"/>'
const card = '<rect x="3" y="5.5" width="18" height="13" rx="2"/><path d="M3 10H21"/>'
const coin = '<circle cx="12" cy="12" r="9"/><path d="M8.5 7.5L12 12L15.5 7.5M12 12V17M9 13H15"/>'

/** The pictures that the screens at the table share. They come with the app, so that they are there at once. */
export const kitPictures = {
  backLightIcon: icon(arrow),
  selectSeatBack: icon(arrow, '#fff'),
  return_img: icon(arrow),
  _return: icon(arrow),
  returnIcon: icon(arrow),
  help_center_icon: icon(
    '<circle cx="12" cy="12" r="9"/><path d="M9.4 9.4A2.7 2.7 0 1 1 12 12.8V13.8M12 16.8V16.9"/>',
    '#333',
    1.6,
  ),
  _close: icon('<path d="M6 6L18 18M18 6L6 18"/>'),
  select: icon('<circle cx="12" cy="12" r="9"/><path d="M8 12.2L11 15L16 9.4"/>', colors.kitRed),
  shopp: icon('<path d="M5 8H19L18 20H6ZM9 10V7A3 3 0 0 1 15 7V10"/>', colors.kitRed, 1.8),
  card: icon(card, '#b07a35', 1.8),
  prime: icon('<path d="M4 8L8 11.5L12 6L16 11.5L20 8L18.5 18H5.5Z"/>', '#b07a35', 1.8),
  prime_switch: icon('<path d="M4 9H19L15.5 5.5M20 15H5L8.5 18.5"/>', '#b07a35', 1.8),
  money_icon: icon(coin, colors.kitRed, 1.8),
  VJ: icon('<circle cx="12" cy="12" r="9"/><path d="M8 8L12 16.5L16 8"/>', '#e0912b', 1.8),
  /** Stands where the picture of a product will be. */
  canpinxiangqing_placeholder_img1: draw('0 0 100 100', line('#e2e2e2'), plate),
  canpin_placeholder_img: draw('0 0 100 100', line('#d8d8d8'), plate),
} satisfies Record<string, Picture>

export type KitPicture = keyof typeof kitPictures

/** Marks that are a character on a red ground. */
export const kitMarks = { quan: '券', hui: '惠', zeng: '赠' } as const

export type KitMark = keyof typeof kitMarks
