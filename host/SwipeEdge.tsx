/*
 * Follows a pointer that goes down on the left edge, shows an arrow while it moves right, and on
 * release calls swipeBack if it went far enough.
 */
import { type PointerEvent, useState } from 'react'
import { Icon } from './icons'
import { useCell } from './phone/cell'
import { containers } from './phone/containers'
import { homeLayer, scene, swipeBack } from './phone/navigator'

/** So far from the edge a swipe counts. */
const threshold = 60

/** The left edge, from which the top page can be pushed away. */
export function SwipeEdge() {
  const [start, setStart] = useState<number>()
  const [distance, setDistance] = useState(0)
  const { layer } = useCell(scene)
  const top = useCell(containers).find(({ id }) => id === layer)
  // Only an explicit false switches the gesture off; a container that says nothing keeps it.
  if (layer === homeLayer || top?.gestures === false) return null

  const end = () => {
    setStart(undefined)
    setDistance(0)
  }
  const drop = () => {
    // The reset comes first, yet distance still holds this render's value: 61 goes back, 60 does
    // not.
    end()
    if (distance > threshold) swipeBack()
  }
  const begin = (event: PointerEvent<HTMLDivElement>) => {
    // Keeps moves and release coming here after the pointer has left the strip.
    event.currentTarget.setPointerCapture(event.pointerId)
    setStart(event.clientX)
  }
  return (
    <div
      className="swipe-edge"
      onPointerDown={begin}
      onPointerMove={({ clientX }) => start !== undefined && setDistance(Math.max(0, clientX - start))}
      onPointerUp={drop}
      onPointerCancel={end}
    >
      {distance > 0 && (
        <i
          data-ready={distance > threshold}
          style={{ translate: `${Math.min(distance, 90) * 0.6 - 44}px 0` }}
        >
          <Icon name="back" size={20} />
        </i>
      )}
    </div>
  )
}
