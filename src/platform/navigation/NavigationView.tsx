import { type ReactNode, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react'
import { deviceEvents } from '@/platform/host/bridge'
import { wantsMotion } from '@/platform/motion'
import { navigationContainer, type Route } from './container'
import { PageView } from './PageView'

const slide = { duration: 260, easing: 'cubic-bezier(0.25, 0.8, 0.25, 1)' }

/** Whether the phone shows this bundle, or another one lies above it. */
function useOnScreen(): boolean {
  const [onScreen, setOnScreen] = useState(true)
  useEffect(() => {
    const shown = deviceEvents.addListener('containerShown', () => setOnScreen(true))
    const hidden = deviceEvents.addListener('containerHidden', () => setOnScreen(false))
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  return onScreen
}

interface LayerProps {
  depth: number
  shown: boolean
  motion: 'none' | 'enter' | 'leave'
  /** It comes from below and goes back there, instead of from the side. */
  vertical: boolean
  onMoved: () => void
  children: ReactNode
}

/** Carries one page; the pages below the top one stay as they are, out of sight and out of reach. */
function Layer({ depth, shown, motion, vertical, onMoved, children }: LayerProps) {
  const element = useRef<HTMLDivElement>(null)

  useLayoutEffect(() => {
    if (motion === 'none') return
    const away = { transform: vertical ? 'translateY(100%)' : 'translateX(100%)' }
    const here = { transform: vertical ? 'translateY(0)' : 'translateX(0)' }
    const moving =
      wantsMotion() && element.current?.animate?.(motion === 'enter' ? [away, here] : [here, away], slide)
    if (!moving) return onMoved()
    moving.onfinish = onMoved
    return () => moving.cancel()
  }, [motion])

  return (
    <div
      ref={element}
      inert={!shown || motion === 'leave'}
      style={{
        position: 'absolute',
        inset: 0,
        display: 'flex',
        flexDirection: 'column',
        zIndex: depth,
        visibility: shown ? 'visible' : 'hidden',
      }}
    >
      {children}
    </div>
  )
}

/** The bundle's page stack on the screen. */
export function NavigationView() {
  const {
    routes,
    index,
    entering = false,
    leaving,
  } = useSyncExternalStore(navigationContainer.subscribe, navigationContainer.getRootState)
  const onScreen = useOnScreen()
  const top = routes[index]
  const [settled, setSettled] = useState<string | undefined>(top?.key)
  const slidesIn = entering && settled !== top?.key

  useEffect(() => {
    if (!slidesIn) setSettled(top?.key)
  }, [slidesIn, top?.key])

  const drawn: { route: Route; depth: number }[] = routes.map((route, depth) => ({ route, depth }))
  if (leaving) drawn.push({ route: leaving, depth: routes.length })
  // An element that changes its place in the document starts anew (a web page, a video), so the order
  // in the document is that of opening, and the depth says which page lies on which.
  drawn.sort((one, other) => keyNumber(one.route) - keyNumber(other.route))

  return drawn.map(({ route, depth }) => {
    const isLeaving = route === leaving
    const isTop = depth === index
    return (
      <Layer
        key={route.key}
        depth={depth}
        shown={isTop || isLeaving || (slidesIn && depth === index - 1)}
        motion={isLeaving ? 'leave' : isTop && slidesIn ? 'enter' : 'none'}
        vertical={route.params.transition === 'forVertical'}
        onMoved={() => (isLeaving ? navigationContainer.forget(route.key) : setSettled(route.key))}
      >
        <PageView route={route} visible={isTop && onScreen} />
      </Layer>
    )
  })
}

function keyNumber({ key }: Route): number {
  return Number(key.slice(key.lastIndexOf('-') + 1))
}
