import { useEffect, useRef, useState } from 'react'

interface HeaderLook {
  isShowTop: boolean
  opacityNum: number
}

/** From here on the header is there for good. */
const end = 88

/** The header after a scroll to this offset, in points. */
function lookAt(offset: number, last: HeaderLook): HeaderLook {
  if (offset >= end) return { isShowTop: true, opacityNum: 1 }
  return { ...last, isShowTop: offset > 15, opacityNum: Math.round((offset / 48) * 100) / 100 }
}

/** The header that fades in as the page is scrolled, and is whole once the scrolling rests. */
export function useScrollHeader() {
  const [look, setLook] = useState<HeaderLook>({ isShowTop: false, opacityNum: 0.5 })
  const showTipTime = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(showTipTime.current), [])

  function setOpacity(offset: number) {
    clearTimeout(showTipTime.current)
    setLook((last) => {
      const next = lookAt(offset, last)
      const isSame = next.isShowTop === last.isShowTop && next.opacityNum === last.opacityNum
      return isSame ? last : next
    })
    if (offset > 15 && offset < end)
      showTipTime.current = setTimeout(() => setLook((last) => ({ ...last, opacityNum: 1 })), 500)
  }
  return { ...look, setOpacity }
}
