/*
 * Draws a keyboard over the screen and tells the bundle being typed in how much height it takes,
 * so that the page can make room.
 */
import { useEffect, useRef } from 'react'
import { useCell } from './phone/cell'
import { sendEvent } from './phone/containers'
import { settings } from './phone/settings'
import { typingIn } from './phone/typing'

const rows = ['qwertyuiop', 'asdfghjkl', 'zxcvbnm']

/** Covers the lower part of the screen while somebody types; the typing itself is done on the desk. */
export function Keyboard() {
  const { keyboard } = useCell(settings)
  const container = useCell(typingIn)
  const panel = useRef<HTMLDivElement>(null)
  const owner = keyboard ? container : undefined

  // The height is measured in an effect because the panel is in the document by then. When typing
  // moves from one bundle to another, the cleanup first sends 0 to the former owner, then the new
  // one gets the height.
  useEffect(() => {
    if (!owner) return
    sendEvent({ id: owner }, 'keyboardHeightChange', { height: panel.current?.offsetHeight ?? 0 })
    return () => sendEvent({ id: owner }, 'keyboardHeightChange', { height: 0 })
  }, [owner])

  // Must stay below the hooks, which have to run in the same order on every render.
  if (!owner) return null
  return (
    <div
      ref={panel}
      className="keyboard"
      aria-hidden="true"
      onPointerDown={(event) => event.preventDefault()}
    >
      {rows.map((row) => (
        <div key={row}>
          {[...row].map((letter) => (
            <kbd key={letter}>{letter}</kbd>
          ))}
        </div>
      ))}
      <div>
        <kbd className="space">空格</kbd>
      </div>
    </div>
  )
}
