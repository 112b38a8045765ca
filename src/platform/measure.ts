export interface Layout {
  x: number
  y: number
  width: number
  height: number
}

/** Where a mounted view stands on the screen, at once. */
export function layoutOf(view: unknown): Layout {
  const { left: x, top: y, width, height } = (view as Element).getBoundingClientRect()
  return { x, y, width, height }
}
