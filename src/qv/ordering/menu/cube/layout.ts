/** In design units. */
export const CANVAS_HEIGHT = 512
/** By so much the menu's white panel lies over the canvas. */
export const SCENE_OVERLAP = 48
export const FULL_TITLE_WIDTH = 198
export const HOT_LEVEL_HEIGHT = 28

const MINIMUM_BOTTOM_GAP = 8
const COMPACT_SCALE = 0.96

interface Content {
  /** In screen points, with the status bar. */
  headerHeight: number
  contentHeight: number
  preferredTopGap: number
  size(designUnits: number): number
}

/** Fits content between the title and the panel: it shrinks a little, and the canvas grows by the rest. */
export function resolveMarketingCubeContentLayout({ headerHeight, size, ...design }: Content) {
  const [canvas, content, bottomGap] = [CANVAS_HEIGHT, design.contentHeight, MINIMUM_BOTTOM_GAP].map((each) =>
    size(each),
  )
  const available = canvas - size(SCENE_OVERLAP) - headerHeight
  const scale = available < content + bottomGap ? COMPACT_SCALE : 1
  // Scaled about its centre, the content ends here.
  const viewportHeight = (content * (1 + scale)) / 2
  const spare = available - viewportHeight - bottomGap
  return {
    scale,
    viewportHeight,
    canvasHeight: canvas + Math.max(-spare, 0),
    topGap: Math.max(Math.min(size(design.preferredTopGap), spare), 0),
  }
}

/** In screen points. */
interface TitleWidths {
  /** Of the first so many characters. */
  prefixWidths: Record<number, number | undefined>
  fullTitleWidth: number
  hotLevelWidth: number
}

/**
 * The rows of a name that the hot level follows, once all its beginnings are measured. The first row takes
 * what it can, but leaves a character for the hot level to stand beside.
 */
export function resolveMarketingCubeMeasuredTitleRows(characters: string[], widths: TitleWidths) {
  const { prefixWidths, fullTitleWidth, hotLevelWidth } = widths
  const measured = characters.map((_, index) => prefixWidths[index + 1] ?? Number.NaN)
  if (measured.some(Number.isNaN)) return undefined
  const text = (from: number, to?: number) => characters.slice(from, to).join('').trim()
  if (characters.length < 2 || measured[measured.length - 1] <= fullTitleWidth - hotLevelWidth)
    return [text(0)]
  const split = Math.max(1, measured.slice(0, -1).filter((width) => width < fullTitleWidth).length)
  return [text(0, split), text(split)]
}
