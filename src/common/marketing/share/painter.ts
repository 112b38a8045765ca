/** A text that is cut into lines has `width`, `lineHeight` and, unless it may be of any length, `maxLine`. */
export interface PosterItem {
  type?: 'rect' | 'arcRect' | 'line' | 'text' | 'multiText' | 'image' | 'arcImage'
  src?: string
  text?: string
  color?: string
  size?: number
  x?: number
  y?: number
  width?: number
  height?: number
  radius?: number
  startX?: number
  startY?: number
  endX?: number
  endY?: number
  lineHeight?: number
  maxLine?: number
  textAlign?: CanvasTextAlign
  textBaseline?: CanvasTextBaseline
  fontWeight?: string | number
}

/** For an item that must measure something first. */
type LaterItem = (surface: { ctx: CanvasRenderingContext2D }) => Promise<PosterItem | undefined>

export interface Poster {
  width?: number
  height?: number
  /** What the canvas, and all that is drawn on it, is enlarged by. */
  scale?: number
  color?: string
  imageType?: string
  quality?: number
  /** Drawn one after the other. */
  items?: readonly (PosterItem | LaterItem)[]
}

type Box = Required<Pick<PosterItem, 'x' | 'y' | 'width' | 'height' | 'radius'>>
type TextLook = Pick<PosterItem, 'color' | 'size' | 'textAlign' | 'textBaseline' | 'fontWeight'>

/** As the app's other texts; a browser without Chinese letters gets them under the first name. */
const letters = 'Roboto, sans-serif'

function loadImage(src: string): Promise<HTMLImageElement | undefined> {
  return new Promise((resolve) => {
    const picture = new Image()
    // One from a server that does not allow this would make the drawing unreadable.
    picture.crossOrigin = 'anonymous'
    picture.onload = () => resolve(picture)
    picture.onerror = () => resolve(undefined)
    picture.src = src
  })
}

function outline(ctx: CanvasRenderingContext2D, { x, y, width, height, radius }: Box) {
  ctx.beginPath()
  ctx.roundRect(x, y, width, height, radius)
}

async function fillText(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  { color = '#000', size = 20, textAlign = 'left', textBaseline = 'bottom', fontWeight }: TextLook,
) {
  if (!text || !size) return
  ctx.font = `${fontWeight ? `${fontWeight} ` : ''}${size}px ${letters}`
  // A canvas does not wait for letters that the page has not shown yet.
  await document.fonts?.load(ctx.font, text).catch(() => undefined)
  ctx.fillStyle = color
  ctx.textAlign = textAlign
  ctx.textBaseline = textBaseline
  ctx.fillText(text, x, y)
}

interface Piece {
  text: string
  /** As a share of the font size. */
  width: number
}

/** What is never parted: a letter, or a sign such as an emoji with both its code units. */
function piecesOf(text: string): Piece[] {
  const pieces: Piece[] = []
  for (let at = 0; at < text.length; ) {
    const unit = text.charCodeAt(at)
    const isNarrow = unit <= 0xff
    const isWide = (unit >= 0x4e00 && unit <= 0x9fa5) || unit >= 0xff00
    const length = isNarrow || isWide ? 1 : 2
    pieces.push({ text: text.slice(at, at + length), width: isNarrow ? 0.5 : isWide ? 1 : 1.4 })
    at += length
  }
  return pieces
}

const shortened = (line: string) => `${line.slice(0, -2).replace(/[\uD800-\uDBFF]$/, '')}...`

/** Cuts a text into lines by the usual width of its letters. What `maxLine` leaves out ends in dots. */
export function linesOf(text: string, size: number, maxWidth: number, maxLine = 0): string[] {
  const lines: string[] = []
  let line = { text: '', width: 0 }
  for (const piece of piecesOf(text)) {
    const width = line.width + piece.width * size
    if (width > maxWidth) {
      lines.push(line.text)
      line = { text: piece.text, width: piece.width * size }
    } else if (width === maxWidth) {
      lines.push(line.text + piece.text)
      line = { text: '', width: 0 }
    } else line = { text: line.text + piece.text, width }
  }
  if (line.text) lines.push(line.text)
  if (maxLine <= 0 || lines.length <= maxLine) return lines
  return [...lines.slice(0, maxLine - 1), shortened(lines[maxLine - 1])]
}

async function drawPicture(ctx: CanvasRenderingContext2D, src: string, box: Box): Promise<boolean> {
  const picture = await loadImage(src)
  if (!picture) return false
  ctx.save()
  if (box.radius) {
    outline(ctx, box)
    ctx.fillStyle = '#fff'
    ctx.fill()
    ctx.clip()
  }
  ctx.drawImage(picture, box.x, box.y, box.width, box.height)
  ctx.restore()
  return true
}

/** Answers false for a picture that could not be had; its place stays as it was. */
async function drawItem(ctx: CanvasRenderingContext2D, item: PosterItem, scale: number): Promise<boolean> {
  const scaled = (size = 0) => size * scale
  const { text = '', src = '', color = '#fff', maxLine } = item
  const [x, y] = [scaled(item.x), scaled(item.y)]
  const box = { x, y, width: scaled(item.width), height: scaled(item.height), radius: scaled(item.radius) }
  const look = { ...item, color, size: scaled(item.size) }
  switch (item.type) {
    case 'rect':
    case 'arcRect':
      outline(ctx, item.type === 'rect' ? { ...box, radius: 0 } : box)
      ctx.fillStyle = color
      ctx.fill()
      return true
    case 'line':
      ctx.beginPath()
      ctx.moveTo(scaled(item.startX), scaled(item.startY))
      ctx.lineTo(scaled(item.endX), scaled(item.endY))
      ctx.stroke()
      return true
    case 'text':
      await fillText(ctx, text, x, y, look)
      return true
    case 'multiText':
      for (const [index, line] of linesOf(text, look.size, box.width, maxLine).entries())
        await fillText(ctx, line, x, y + index * scaled(item.lineHeight), look)
      return true
    case 'image':
      return drawPicture(ctx, src, { ...box, radius: 0 })
    case 'arcImage':
      return drawPicture(ctx, src, box)
    default:
      return true
  }
}

/** Draws the poster; `isWhole` tells that none of its pictures is missing. */
export async function paint(canvas: HTMLCanvasElement, poster: Poster): Promise<{ isWhole: boolean }> {
  const { width = 0, height = 0, scale = 1, color = '#fff', items = [] } = poster
  const ctx = canvas.getContext('2d')
  if (!ctx) throw new Error('There is nothing to draw on.')
  canvas.width = width * scale
  canvas.height = height * scale
  ctx.fillStyle = color
  ctx.fillRect(0, 0, canvas.width, canvas.height)
  let isWhole = true
  for (const each of items) {
    const item = typeof each === 'function' ? await each({ ctx }) : each
    if (!(await drawItem(ctx, item ?? {}, scale))) isWhole = false
  }
  return { isWhole }
}
