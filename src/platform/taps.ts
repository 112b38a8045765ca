/**
 * A browser takes a tap for exactly the point and the moment it was made at. A finger is wider and quicker:
 * - A button smaller than a thumb also takes the taps just beside it, unless another one takes them. The room is
 *   looked for when the tap comes, so no button needs space of its own, and nothing that scrolls cuts it off.
 * - The second tap of a double one is meant for what took the first. What comes to lie at the same place because
 *   a dialog has closed, a page is leaving or a sheet is arriving does not get it.
 */

/** What can be tapped has at least this side, in points. */
const thumb = 32
/** Points around a tap at which a small button would be met. */
const offsets = [0, -12, 12]
/** Points that a finger may move in a tap. */
const slip = 6
/** A second tap comes within so many milliseconds and points of the first. */
const double = { time: 350, distance: 24 }

const buttons = '[tabindex="0"]'
/** What takes the taps on itself, also when it is switched off or has a way of its own. */
const takers = `${buttons}, [role="button"], [role="link"], a, input, textarea, select`

interface Tap {
  target: Element
  dialog: Element | null
  x: number
  y: number
  time: number
}

/** In ms: whoever touches nothing for so long may have put the phone away. */
const pause = 120_000

let pressed = { x: 0, y: 0 }
let use = { since: 0, last: 0 }
let last: Tap | undefined

/** It slides or fades away; what another page covers is out of reach, too, but not seen. */
const isLeaving = (element: Element) =>
  element.closest('[inert]') !== null && getComputedStyle(element).visibility === 'visible'

function isMeantForLast({ target, x, y, time }: Tap): boolean {
  if (!last || time - last.time > double.time || Math.hypot(x - last.x, y - last.y) > double.distance)
    return false
  if ((last.dialog && !last.dialog.isConnected) || isLeaving(last.target)) return true
  const isBesideSheet = target.getAttribute('tabindex') === '-1'
  return isBesideSheet && !target.parentElement?.contains(last.target)
}

/** How far the point lies outside of a button; nothing when that is further than a thumb reaches, or inside. */
function distanceTo(button: Element, x: number, y: number): number | undefined {
  const { left, right, top, bottom } = button.getBoundingClientRect()
  const across = Math.max(left - x, x - right, 0)
  const along = Math.max(top - y, y - bottom, 0)
  const isReached = across <= (thumb - right + left) / 2 || across === 0
  const isLevel = along <= (thumb - bottom + top) / 2 || along === 0
  return isReached && isLevel && across + along > 0 ? across + along : undefined
}

function smallButtonBeside({ target, x, y }: Tap): HTMLElement | undefined {
  // A mouse that has dragged something ends with a click, too.
  if (Math.hypot(x - pressed.x, y - pressed.y) > slip) return
  const taker = target.closest(takers)
  let nearest: { button: HTMLElement; distance: number } | undefined
  for (const across of offsets)
    for (const along of offsets) {
      const button = document.elementFromPoint(x + across, y + along)?.closest<HTMLElement>(buttons)
      if (!button || button === taker || (taker && !taker.contains(button))) continue
      const distance = distanceTo(button, x, y)
      if (distance !== undefined && distance < (nearest?.distance ?? thumb)) nearest = { button, distance }
    }
  return nearest?.button
}

function onClick(event: MouseEvent) {
  // Neither the keyboard's nor the app's own.
  if (!event.isTrusted || event.detail === 0) return
  const target = event.target as Element
  const { clientX: x, clientY: y, timeStamp: time } = event
  const tap = { target, dialog: target.closest('[role="dialog"]'), x, y, time }
  const isSecond = isMeantForLast(tap)
  const beside = isSecond ? undefined : smallButtonBeside(tap)
  if (!isSecond) last = tap
  if (!isSecond && !beside) return
  event.preventDefault()
  event.stopPropagation()
  beside?.click()
}

const isInHand = () => Date.now() < use.last + pause

/** For how long the customer has been busy with these pages, in ms. */
export const timeInHand = () => (isInHand() ? Date.now() - use.since : 0)

function onTouch({ clientX: x, clientY: y }: PointerEvent) {
  pressed = { x, y }
  const now = Date.now()
  use = { since: isInHand() ? use.since : now, last: now }
}

export function watchTaps() {
  document.addEventListener('pointerdown', onTouch, { capture: true, passive: true })
  document.addEventListener('click', onClick, { capture: true })
}
