/** Points that a mouse may slip in a click. Carousels begin to move at the next one. */
const slip = 4

/** They do something of their own with a drag. */
const draggable = 'canvas, input, textarea, select, [contenteditable], [role="slider"], .leaflet-container'

/**
 * The nearest element around the pressed one that scrolls sideways. What is dragged sideways by itself (a
 * carousel, a row that is swiped open) tells the browser so with its `touch-action`, and is left alone; the rows
 * that lie on it are not.
 */
function rowAround(pressed: Element, view: Window): Element | undefined {
  if (pressed.closest(draggable)) return
  for (let each: Element | null = pressed; each; each = each.parentElement) {
    const { overflowX, touchAction } = view.getComputedStyle(each)
    if (touchAction === 'none' || touchAction.startsWith('pan-y')) return
    if (/auto|scroll/.test(overflowX) && each.scrollWidth > each.clientWidth) return each
  }
}

/** The row follows the mouse until its button comes up. */
function follow(row: Element, press: PointerEvent, view: Window) {
  const offset = row.scrollLeft
  const contact = new AbortController()
  const listening = { signal: contact.signal }
  let isDragged = false

  function move(event: PointerEvent) {
    if (event.defaultPrevented || event.buttons === 0) return contact.abort()
    const across = press.clientX - event.clientX
    const along = Math.abs(press.clientY - event.clientY)
    if (!isDragged) {
      if (Math.max(Math.abs(across), along) <= slip) return
      if (Math.abs(across) <= along) return contact.abort()
      isDragged = true
    }
    view.getSelection()?.removeAllRanges()
    row.scrollLeft = offset + across
  }

  function swallow(click: Event) {
    if (!isDragged) return
    click.preventDefault()
    click.stopPropagation()
  }

  /** A carousel under the row would follow too. */
  function keep(event: Event) {
    if (isDragged) event.stopPropagation()
  }

  view.addEventListener('pointermove', move, listening)
  view.addEventListener('mousemove', keep, { ...listening, capture: true })
  view.addEventListener('dragstart', (event) => event.preventDefault(), listening)
  view.addEventListener('click', swallow, { ...listening, capture: true })
  // The click comes in the same turn as the end of the press, or not at all.
  view.addEventListener('pointerup', () => setTimeout(() => contact.abort()), listening)
  view.addEventListener('pointercancel', () => contact.abort(), listening)
  view.addEventListener('pointerdown', () => contact.abort(), { ...listening, capture: true })
}

/** Lets a mouse drag the rows in here sideways, as a finger does; pages have the wheel. The answer ends it. */
export function dragRows(inside: HTMLElement) {
  function begin(press: PointerEvent) {
    const view = inside.ownerDocument.defaultView
    if (!view || press.pointerType !== 'mouse' || press.button !== 0 || press.defaultPrevented) return
    const row = rowAround(press.target as Element, view)
    if (row) follow(row, press, view)
  }
  inside.addEventListener('pointerdown', begin)
  return () => inside.removeEventListener('pointerdown', begin)
}
