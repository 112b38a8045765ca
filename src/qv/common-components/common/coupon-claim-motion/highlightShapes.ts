/*
 * Turns measured coupon rectangles into frozen descriptions of a rounded, notched light, ready to
 * draw. A missing or non-finite number becomes 0 and a negative size is raised to 0, so a bad
 * measurement gives an empty shape, not an error. The fixed lengths are multiplied by the design
 * scale, while the rectangles are used as they were measured.
 */
import { finiteOr, type Rect } from './motionMath'

export const PROCEDURAL_HIGHLIGHT = Object.freeze({
  fillColor: 'rgba(251, 215, 159, 0.5)',
  cornerRadius: 10,
  notchRadius: 13,
  notchCenterFromBottom: 65,
})

interface HighlightShape extends Rect {
  readonly id: string
  readonly fillColor: string
  readonly cornerRadius: number
  readonly cutoutColor: string | null
  readonly notchRadius: number
  /** From the shape's top to the top of its notches. */
  readonly notchTop: number
}

export interface HighlightOptions {
  rects?: readonly Partial<Rect & { id: string }>[]
  designScale?: number
  highlightCutoutColor?: unknown
}

const positive = (value: unknown) => Math.max(0, finiteOr(0, value))

/** A ticket-shaped light over each new coupon. */
export function createProceduralHighlightShapes(options: HighlightOptions): readonly HighlightShape[] {
  const { rects = [], designScale = 1, highlightCutoutColor } = options
  const scale = positive(designScale)
  const { fillColor, cornerRadius, notchRadius, notchCenterFromBottom } = PROCEDURAL_HIGHLIGHT
  const cutoutColor = normalizeHighlightCutoutColor(highlightCutoutColor)
  const shapes = rects.map((rect, index) => {
    const height = positive(rect.height)
    // At scale 1 a height of 200 puts the top of the notches at 200 - 65 - 13 = 122; at a height
    // below 78 it is negative.
    return Object.freeze({
      id: String(rect.id ?? index),
      x: finiteOr(0, rect.x),
      y: finiteOr(0, rect.y),
      width: positive(rect.width),
      height,
      fillColor,
      cornerRadius: cornerRadius * scale,
      cutoutColor,
      notchRadius: notchRadius * scale,
      notchTop: height - notchCenterFromBottom * scale - notchRadius * scale,
    })
  })
  return Object.freeze(shapes)
}

const colorForms = /^(#[\da-f]{3,8}|(rgb|hsl)a?\([\d+\-.%\s,/]+\)|[a-z]+)$/i

/**
 * Anything but a string is read as an empty one, which matches no form, so the caller gets null.
 */
export function normalizeHighlightCutoutColor(value: unknown): string | null {
  const color = typeof value === 'string' ? value.trim() : ''
  return colorForms.test(color) ? color : null
}
