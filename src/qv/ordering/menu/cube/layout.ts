/** In design units. */
export const CANVAS_HEIGHT = 512
/** By so much the menu's white panel lies over the canvas. */
export const SCENE_OVERLAP = 48
export const FULL_TITLE_WIDTH = 198
export const HOT_LEVEL_HEIGHT = 28
export const TITLE_FONT_SIZE = 24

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

const widthOf = (characters: string[]) =>
  characters.reduce((sum, each) => sum + (each > '\xff' ? 1 : 0.6), 0) * TITLE_FONT_SIZE

/** A name that the hot level follows: the last row leaves room for it, and is cut if it must. */
export function resolveMarketingCubeTitleRows(title: string, mostRows: number): string[] {
  const characters = [...title]
  if (mostRows < 2 || widthOf(characters) <= FULL_TITLE_WIDTH - HOT_LEVEL_HEIGHT) return [title]
  let split = characters.length - 1
  while (widthOf(characters.slice(0, split)) > FULL_TITLE_WIDTH) split--
  return [characters.slice(0, split).join('').trimEnd(), characters.slice(split).join('').trimStart()]
}
