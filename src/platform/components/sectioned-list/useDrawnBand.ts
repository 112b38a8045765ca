import { useEffect, useState } from 'react'
import { flushSync } from 'react-dom'
import { useLatest } from '@/platform/useLatest'
import { type Band, itemsIn, nextBand, type SectionPlace } from './sectionLayout'

/** Drawn ahead and kept behind, in heights of the list: the browser scrolls on while the script is busy. */
const RESERVE = 2
/** So much of the list's height is drawn first: what stands above the rows has not been measured yet. */
const FIRST_SHARE = 0.6
/** Points by which the reserve grows in a frame: less than a row. */
const STEP = 60

const rowsOf = (places: readonly SectionPlace[], band: Band) =>
  JSON.stringify(places.map((place) => itemsIn(place, band)))

/** Which stretch of a list is drawn, given what is seen of it. */
export function useDrawnBand(places: readonly SectionPlace[], getSeen: () => Band) {
  const [band, setBand] = useState(() => {
    const { top, bottom } = getSeen()
    return { top, bottom: top + (bottom - top) * FIRST_SHARE }
  })
  const latest = useLatest({ places, band, getSeen })

  const [follower] = useState(() => {
    let wanted = band
    let lastTop = band.top
    let frame = 0

    function advance() {
      frame = 0
      const { places, band, getSeen } = latest.current
      const seen = getSeen()
      const before = wanted
      const way = Math.abs(seen.top - lastTop)
      const height = seen.bottom - seen.top
      lastTop = seen.top
      wanted = nextBand(before, seen, { reserve: RESERVE * height, step: STEP + (way < height ? way : 0) })
      if (rowsOf(places, wanted) !== rowsOf(places, band)) {
        const wouldBeBlank = seen.top < band.top || seen.bottom > band.bottom
        if (wouldBeBlank) flushSync(() => setBand(wanted))
        else setBand(wanted)
      }
      if (wanted.top !== before.top || wanted.bottom !== before.bottom) follow()
    }

    function follow() {
      frame ||= requestAnimationFrame(advance)
    }

    function stop() {
      cancelAnimationFrame(frame)
      frame = 0
    }

    return { follow, stop }
  })

  useEffect(() => follower.stop, [follower])
  return { band, follow: follower.follow }
}
