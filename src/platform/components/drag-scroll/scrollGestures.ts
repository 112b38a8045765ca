/**
 * A browser only tells that something has scrolled. This tells who does it, as a phone would: the finger, the
 * mouse or the wheel drags, and what goes on after that is momentum. It also lets a mouse drag like a finger.
 */
export interface ScrollEvents {
  onScroll?(offset: number): void
  onScrollBeginDrag?(offset: number): void
  onScrollEndDrag?(offset: number): void
  onMomentumScrollBegin?(offset: number): void
  onMomentumScrollEnd?(offset: number): void
}

interface Point {
  clientX: number
  clientY: number
}

/** Points that a finger may slip in a tap. */
const SLIP = 6
/** Milliseconds without a move after which a wheel or a momentum has come to rest. */
const REST = 120
/** What is left of a thrown list's speed after one millisecond. */
const FRICTION = 0.997

/** Of scrollers inside each other, the innermost that lies in the mouse's direction follows it. */
const takenPresses = new WeakSet<Event>()

export function watchScrolling(element: HTMLElement, horizontal: boolean, events: () => ScrollEvents) {
  const position = horizontal ? 'scrollLeft' : 'scrollTop'
  const along = (point: Point) => (horizontal ? point.clientX : point.clientY)
  const across = (point: Point) => (horizontal ? point.clientY : point.clientX)
  const tell = (name: keyof ScrollEvents) => events()[name]?.(element[position])

  let phase: 'resting' | 'dragged' | 'released' | 'gliding' = 'resting'
  let restTimer: ReturnType<typeof setTimeout> | undefined
  let throwFrame = 0
  /** Ends the listening to the finger or the mouse that is down. */
  let contact: AbortController | undefined

  function whenAtRest(action: () => void) {
    clearTimeout(restTimer)
    restTimer = setTimeout(action, REST)
  }

  function halt() {
    clearTimeout(restTimer)
    cancelAnimationFrame(throwFrame)
    const before = phase
    phase = 'resting'
    if (before === 'dragged') tell('onScrollEndDrag')
    if (before === 'gliding') tell('onMomentumScrollEnd')
  }

  function beginDrag() {
    if (phase === 'dragged') return
    halt()
    phase = 'dragged'
    tell('onScrollBeginDrag')
  }

  function release() {
    contact?.abort()
    if (phase !== 'dragged') return
    phase = 'released'
    whenAtRest(halt)
    tell('onScrollEndDrag')
  }

  function onScroll() {
    if (phase === 'released') {
      phase = 'gliding'
      tell('onMomentumScrollBegin')
    }
    if (phase === 'gliding') whenAtRest(halt)
    tell('onScroll')
  }

  function isDrag(from: Point, to: Point) {
    const way = Math.abs(along(to) - along(from))
    return way > SLIP && way > Math.abs(across(to) - across(from))
  }

  function newContact() {
    contact?.abort()
    contact = new AbortController()
    return { signal: contact.signal, passive: true }
  }

  function onTouch({ target, touches: [start] }: TouchEvent) {
    // A touch stays with what it began on, even when the list has dropped that row since.
    const touched = target as HTMLElement
    const listening = newContact()
    touched.addEventListener(
      'touchmove',
      ({ touches }) => isDrag(start, touches[0]) && beginDrag(),
      listening,
    )
    touched.addEventListener('touchend', release, listening)
    touched.addEventListener('touchcancel', release, listening)
  }

  function onWheel({ deltaX, deltaY }: WheelEvent) {
    if (horizontal !== Math.abs(deltaX) > Math.abs(deltaY)) return
    beginDrag()
    whenAtRest(halt)
  }

  function throwOn(speed: number, offset: number, since: number) {
    throwFrame = requestAnimationFrame(() => {
      const now = performance.now()
      const next = offset + speed * (now - since)
      element[position] = next
      const hasHitEnd = Math.abs(element[position] - next) > 1
      if (Math.abs(speed) > 0.05 && !hasHitEnd) throwOn(speed * FRICTION ** (now - since), next, now)
    })
  }

  function onMouseDown(press: PointerEvent) {
    if (press.pointerType !== 'mouse' || press.button !== 0) return
    halt()
    const startOffset = element[position]
    let isMine = false
    let last = press
    let speed = 0

    function follow(move: PointerEvent) {
      if (!isMine && (takenPresses.has(press) || !isDrag(press, move))) return
      isMine = true
      takenPresses.add(press)
      beginDrag()
      getSelection()?.removeAllRanges()
      element[position] = startOffset + along(press) - along(move)
      speed = (speed + (along(last) - along(move)) / Math.max(4, move.timeStamp - last.timeStamp)) / 2
      last = move
    }

    function lift(up: PointerEvent) {
      release()
      if (!isMine) return
      swallowClick()
      if (up.timeStamp - last.timeStamp < REST / 2) throwOn(speed, element[position], performance.now())
    }

    const listening = newContact()
    window.addEventListener('pointermove', follow, listening)
    window.addEventListener('pointerup', lift, listening)
    window.addEventListener('pointercancel', release, listening)
  }

  const watching = new AbortController()
  const listening = { signal: watching.signal, passive: true }
  element.addEventListener('scroll', onScroll, listening)
  element.addEventListener('touchstart', onTouch, listening)
  element.addEventListener('wheel', onWheel, listening)
  element.addEventListener('pointerdown', onMouseDown, listening)

  return {
    /** Before the program scrolls, so that its scrolling does not pass for the customer's. */
    interrupt() {
      if (phase !== 'dragged') halt()
    },
    stop() {
      watching.abort()
      contact?.abort()
      clearTimeout(restTimer)
      cancelAnimationFrame(throwFrame)
    },
  }
}

/** The mouse comes up over the row that it has dragged along, which must not take that for a tap. */
function swallowClick() {
  const swallow = (click: Event) => click.stopPropagation()
  window.addEventListener('click', swallow, true)
  setTimeout(() => window.removeEventListener('click', swallow, true))
}
