/*
 * Draws the clock and the status icons over the page. The scene names the layer on top, the
 * container with that id says how its bar should look, and a login sheet that covers the page
 * overrides this.
 */
import { useEffect, useState } from 'react'
import { useCell } from './phone/cell'
import { containers } from './phone/containers'
import { homeLayer, scene } from './phone/navigator'
import { type LoginContent, sheets } from './phone/sheets'

const timeOf = (date: Date) =>
  date.toLocaleTimeString('zh-CN', { hour: '2-digit', minute: '2-digit', hour12: false })

function useTime(): string {
  const [time, setTime] = useState(() => timeOf(new Date()))
  // Sets the text each second, but within the same minute it is the same string and React has
  // nothing to change. The cleanup stops the timer.
  useEffect(() => {
    const timer = setInterval(() => setTime(timeOf(new Date())), 1000)
    return () => clearInterval(timer)
  }, [])
  return time
}

/** Lies over what is shown, in the colours that it asks for. */
export function StatusBar() {
  const time = useTime()
  const { layer } = useCell(scene)
  // Undefined when no container has the layer's id or when it asks for nothing; the background
  // then stays unset.
  const look = useCell(containers).find(({ id }) => id === layer)?.statusBar
  const page = useCell(sheets).at(-1)
  // Only the last sheet counts, and only a login that is not half: then the bar is dark on no
  // background, whatever the page asks for.
  const isCovered = page?.kind === 'login' && !(page.content as LoginContent).half
  const isLight = !isCovered && (layer === homeLayer || look?.barStyle === 'light-content')
  return (
    <div
      className="status-bar"
      aria-hidden="true"
      data-light={isLight}
      style={{ background: look && !look.translucent && !isCovered ? look.backgroundColor : undefined }}
    >
      <span>{time}</span>
      <svg aria-hidden="true" width="66" height="12" viewBox="0 0 66 12" fill="currentColor">
        <path d="M0 8h3v4H0zM4.7 5.5h3V12h-3zM9.4 3h3v9h-3zM14.1 0h3v12h-3z" />
        <path d="M29.5 2.4c2.5 0 4.7 1 6.3 2.6l1.2-1.3A10.6 10.6 0 0 0 29.5.6 10.6 10.6 0 0 0 22 3.7L23.2 5a8.9 8.9 0 0 1 6.3-2.6zm0 4c1.4 0 2.6.5 3.5 1.4l1.3-1.3a6.8 6.8 0 0 0-9.6 0L26 7.8a5 5 0 0 1 3.5-1.4zm0 5.6 2.2-2.3a3.1 3.1 0 0 0-4.4 0z" />
        <path d="M45 .5h16a3 3 0 0 1 3 3v5a3 3 0 0 1-3 3H45a3 3 0 0 1-3-3v-5a3 3 0 0 1 3-3zm0 1a2 2 0 0 0-2 2v5c0 1.1.9 2 2 2h16a2 2 0 0 0 2-2v-5a2 2 0 0 0-2-2zM64.8 4.2c.8.3 1.2 1 1.2 1.8s-.4 1.5-1.2 1.8z" />
        <rect x="44.5" y="3" width="14" height="6" rx="1.2" />
      </svg>
    </div>
  )
}
