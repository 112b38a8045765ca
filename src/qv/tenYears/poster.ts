/*
 * Describes the poster as a flat list of items with positions in the pixels of a canvas of 750 by
 * 1624. The ground comes first, and the member, the base info, the praise with its title and the
 * dish follow to lie over it. Nothing is measured or wrapped: places come from fixed line heights
 * and estimated widths of letters. The wording is taken from `achievementLines`, and a page that
 * is missing or not visible gives neither items nor a config.
 */
import type { CanvasConfig } from '@/common/marketing/share/CanvasPoster'
import type { PosterItem } from '@/common/marketing/share/painter'
import { dishPlaces } from './dishPlaces'
import { type BaseInfo, getTitleHighlightColor, type MainContent } from './pageData/achievementContent'
import type { SeventhPage } from './pageData/records'
import type { UserDisplay } from './pageData/userDisplay'
import { achievementLines, type Span } from './parts/achievementLines'
import { brushImage, isBrushed } from './parts/brush'
import { reportBrown } from './parts/reportBrown'
import type { TenYearsConfig } from './wire'

/** How far the groups are moved from where they were first drawn, in the canvas's pixels. */
const avatarOffset = { x: -11, y: -40 }
const baseInfoOffset = { x: 130, y: 20 }

/**
 * What an item sets after spreading this wins, as the right alignment of the base info does; what
 * it sets before is overwritten.
 */
const bold = { color: reportBrown, fontWeight: 'bold', textAlign: 'left', textBaseline: 'bottom' } as const

export function generateUserAvatarItems(user: UserDisplay): PosterItem[] {
  const { avatar, avatarFrame, levelText, nickname } = user
  // The corner of the group comes to (48, 122), from which all its parts are placed: the picture
  // starts at (71, 175) and the nickname ends at y 258. The frame follows the picture so that it
  // is painted over it.
  const x = 59 + avatarOffset.x
  const y = 162 + avatarOffset.y
  return [
    { type: 'arcImage', src: avatar, x: x + 23, y: y + 53, width: 93, height: 93, radius: 50 },
    ...(avatarFrame
      ? [{ type: 'image', src: avatarFrame, x: x + 4, y: y + 28, width: 138, height: 126 } as const]
      : []),
    ...(levelText
      ? [{ type: 'text', text: `尊贵的${levelText}`, x: x + 158, y: y + 84, size: 22, ...bold } as const]
      : []),
    ...(nickname
      ? [
          {
            type: 'text',
            text: fitted(nickname, 36, 216),
            x: x + 158,
            y: y + 136,
            size: 36,
            ...bold,
          } as const,
        ]
      : []),
  ]
}

/** About as wide as the letters will be, as a share of their size: a Chinese one is as wide as it is high. */
const shareOf = (letter: string) => (letter > '\u00ff' ? 1 : letter === '%' ? 0.9 : 0.59)
const widthOf = (text: string, size: number) =>
  [...text].reduce((sum, letter) => sum + shareOf(letter) * size, 0)

/** As much of the text as has room. */
function fitted(text: string, size: number, room: number): string {
  // The dots count as one Chinese letter. At size 36 a room of 216 holds six such letters; a name
  // of seven is cut to five and the dots. The room must hold at least the dots, since the loop
  // ends only when the text fits.
  if (widthOf(text, size) <= room) return text
  const letters = [...text]
  while (widthOf(`${letters.join('')}…`, size) > room) letters.pop()
  return `${letters.join('')}…`
}

/**
 * Goes by the number of letters and not by their width: eleven become ten and three dots.
 */
const cut = (text: string) => {
  const letters = [...text]
  return letters.length > 10 ? `${letters.slice(0, 10).join('')}...` : text
}

export function generateBaseInfoItems(info: BaseInfo): PosterItem[] {
  const { companionText, totalTcText, topSkuText, topStoreText } = info
  // Empty texts are dropped before the rows are counted, so the others close up: without the
  // second, the third moves from y 236 to 204. The rows end at x 710, 40 pixels from the right
  // edge.
  return [
    companionText.highlight,
    totalTcText.highlight,
    cut(topSkuText.highlight),
    cut(topStoreText.highlight),
  ]
    .filter(Boolean)
    .map((text, index) => ({
      type: 'text',
      text,
      x: 580 + baseInfoOffset.x,
      y: 152 + baseInfoOffset.y + 32 * index,
      size: 24,
      ...bold,
      textAlign: 'right',
    }))
}

/** A figure, in front of a stroke of the brush unless it is too long for that. */
export function generateTextWithBrush(
  text: string,
  x: number,
  y: number,
  look: Partial<PosterItem>,
  cmsData: TenYearsConfig | null,
): PosterItem[] {
  const item: PosterItem = { type: 'text', text, x, y, ...look }
  // '1234次' gets a stroke, '12345次' does not.
  if (!isBrushed(text)) return [item]
  const src = cmsData?.pic8?.pointIcon || cmsData?.pic7?.pointIcon || brushImage
  // The stroke goes into the list before its text, or it would cover the figure.
  return [{ type: 'image', src, x: x - 10, y: y - 36, width: 100, height: 58 }, item]
}

const sizes: Record<Span['look'], number> = { plain: 28, tinted: 28, highlight: 46, italic: 46, figure: 42 }

const left = 150
const lineHeight = 62

/** The praise and the title, line by line. */
function generateMainContentItems(content: MainContent, cmsData: TenYearsConfig | null): PosterItem[] {
  const color = getTitleHighlightColor(content.achievementTitle)
  const items: PosterItem[] = []
  // The praise for a store can take seven lines when it has a rank. Starting 60 pixels higher puts
  // its title at 400 + 7 × 62 + 44 = 878 instead of 938.
  const top = content.type === 'store_visit' && content.showRank ? 400 : 460
  let y = top
  for (const line of achievementLines(content)) {
    let x = left
    for (const { text, look } of line) {
      const size = sizes[look]
      // Spans of different sizes share a line, so they stand on a common alphabetic baseline; with
      // the bottom one of `bold` the larger letters would stand higher than the small ones.
      const style = { ...bold, size, ...(look !== 'plain' && { color }), textBaseline: 'alphabetic' } as const
      if (look === 'figure') items.push(...generateTextWithBrush(text, x, y, style, cmsData))
      else items.push({ type: 'text', text, x, y, ...style })
      // The next span starts after the estimated width and a gap of 10. The figure '12次' at the
      // start of a line takes (0.59 + 0.59 + 1) × 42, about 92, so what follows it starts near x
      // 252.
      x += widthOf(text, size) + 10
    }
    y += lineHeight
  }
  // After the loop `y` is one line below the last, so four lines put the title at 460 + 4 × 62 +
  // 44 = 752. The title of the default praise goes to 460 + 3 × 62 - 8 = 638, just above the
  // baseline of the second empty line.
  const { achievementTitle: text } = content
  // One title stands between its lines, in the gap that they leave.
  const titleY = content.type === 'default' ? top + 3 * lineHeight - 8 : y + 44
  if (text) items.push({ type: 'text', text, x: left, y: titleY, ...bold, size: 80, color })
  return items
}

/** On the plate of the ground, as on the page. */
function generateDishItem(src: string): PosterItem {
  // The place gives a centre and a size at half the canvas's scale. A dish at (100, 200) of size
  // 60 gets the corner (140, 340) and a side of 120, which keeps its centre at (200, 400).
  const [{ x, y, size }] = dishPlaces.earned
  return { type: 'image', src, x: 2 * x - size, y: 2 * y - size, width: 2 * size, height: 2 * size }
}

export function generateCanvasItems(
  page: SeventhPage | null,
  user: UserDisplay | null,
  cmsData: TenYearsConfig | null,
): PosterItem[] {
  if (!page?.ui.visible) return []
  const { baseInfo, mainContent } = page.content
  return [
    { type: 'image', src: page.ui.backgroundImage, x: 0, y: 0, width: 750, height: 1624 },
    ...(user?.avatar ? generateUserAvatarItems(user) : []),
    ...(baseInfo ? generateBaseInfoItems(baseInfo) : []),
    ...generateMainContentItems(mainContent, cmsData),
    ...(page.dishImage ? [generateDishItem(page.dishImage)] : []),
  ]
}

/** The poster's description for the painter; nothing for a page that is not shown. */
export function generateCanvasConfig(
  page: SeventhPage | null,
  user: UserDisplay | null,
  cmsData: TenYearsConfig | null,
): CanvasConfig | undefined {
  if (!page?.ui.visible) return
  return {
    width: 750,
    height: 1624,
    type: 'canvas',
    imageType: 'image/png',
    quality: 0.92,
    hideLoading: true,
    color: '#f9f6f0',
    items: generateCanvasItems(page, user, cmsData),
  }
}
