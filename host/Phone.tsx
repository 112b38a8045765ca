/*
 * Puts the phone together: home screen, bundles and web pages as stacked layers, with keyboard,
 * sheets, bars and banner above them. The navigator's scene names the current layer, the previous
 * one and the motion between them. Layer uses it to decide what is visible and on top, while
 * useSlide moves the element and calls settle when the motion is over. Layers off the scene are
 * hidden but stay mounted, so a running bundle keeps its state.
 */
import './Phone.css'
import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { BannerView } from './BannerView'
import { ContainerView } from './ContainerView'
import { HomeScreen } from './HomeScreen'
import { Icon } from './icons'
import { Keyboard } from './Keyboard'
import { useCell } from './phone/cell'
import { containers } from './phone/containers'
import { brightness } from './phone/deviceServices'
import { dragRows } from './phone/mouseDrag'
import { goHome, homeLayer, pressBack, scene, settle, webPages } from './phone/navigator'
import { settings } from './phone/settings'
import { sheets } from './phone/sheets'
import { Sheets } from './Sheets'
import { StandIn } from './StandIn'
import { StatusBar } from './StatusBar'
import { SwipeEdge } from './SwipeEdge'
import { TabBar } from './TabBar'
import { WebPage } from './WebPage'

const slide = { duration: 280, easing: 'cubic-bezier(0.25, 0.8, 0.25, 1)' }

/** Slides one layer over the other whenever the scene changes. */
function useSlide() {
  const layers = useRef<HTMLDivElement>(null)
  const shown = useCell(scene)
  // A layout effect runs before the browser paints, so an entering layer is not seen in its final
  // place for a moment before it slides.
  useLayoutEffect(() => {
    const { layer, previous, motion } = shown
    if (previous === undefined) return
    // The layer on top is the one that moves: the new one when entering, the former one when
    // leaving. Going back from a bundle to the home screen thus slides the bundle from 0 to 100%.
    const name = motion === 'enter' ? layer : previous
    const moving = [...(layers.current?.children ?? [])].find(
      (each) => each.getAttribute('data-layer') === name,
    )
    const frames = [{ transform: 'translateX(100%)' }, { transform: 'none' }]
    const isStill = motion === 'none' || matchMedia('(prefers-reduced-motion: reduce)').matches
    const animation = isStill
      ? undefined
      : moving?.animate(motion === 'enter' ? frames : frames.reverse(), slide)
    // With no motion wanted, or no element found, the scene is settled at once, as no onfinish
    // would come to do it.
    if (!animation) return settle()
    animation.onfinish = settle
    // A scene that changes in mid-slide cancels the old animation; cancelling does not call
    // onfinish, so settle is not called for the scene that was replaced.
    return () => animation.cancel()
  }, [shown])
  return layers
}

function Layer({ name, children }: { name: string; children: ReactNode }) {
  const { layer, previous, motion } = useCell(scene)
  // Must agree with the choice of the moving layer in useSlide, or the slide would happen beneath
  // the other layer.
  const isAbove = name === (motion === 'leave' ? previous : layer)
  const isShown = name === layer || name === previous
  return (
    <div
      className="layer"
      data-layer={name}
      inert={name !== layer}
      style={{ zIndex: isAbove ? 2 : 1, visibility: isShown ? 'visible' : 'hidden' }}
    >
      {children}
    </div>
  )
}

function AndroidKeys() {
  return (
    <div className="android-keys">
      <button type="button" aria-label="返回键" onClick={pressBack}>
        <Icon name="back" size={20} />
      </button>
      <button type="button" aria-label="主屏幕键" onClick={goHome}>
        <i />
      </button>
    </div>
  )
}

export function Phone() {
  const { os, width } = useCell(settings)
  const running = useCell(containers)
  const web = useCell(webPages)
  // Full brightness of 1 leaves the dimmer clear; 0.5 gives it an opacity of 0.35, and 0 gives
  // 0.7, so the screen never goes quite black.
  const light = useCell(brightness)
  // An open sheet makes the layers and the tab bar inert, so taps and focus cannot reach what lies
  // behind it.
  const isAsked = useCell(sheets).length > 0
  const layers = useSlide()
  return (
    <section
      className="phone"
      ref={dragRows}
      data-os={os}
      aria-label="手机"
      style={{ '--width': `${width}px` }}
    >
      <div className="screen">
        <div className="layers" ref={layers} inert={isAsked}>
          <Layer name={homeLayer}>
            <HomeScreen />
          </Layer>
          {running.map((container) => (
            <Layer key={container.id} name={container.id}>
              <ContainerView container={container} />
            </Layer>
          ))}
          {web.map((entry) => (
            <Layer key={entry.key} name={`web-${entry.key}`}>
              {entry.appId === 'web' ? <WebPage {...entry.params} /> : <StandIn entry={entry} />}
            </Layer>
          ))}
        </div>
        <TabBar inert={isAsked} />
        {os === 'ios' && <SwipeEdge />}
        <Keyboard />
        <Sheets />
        <StatusBar />
        <BannerView />
        {os === 'ios' ? <div className="home-indicator" /> : <AndroidKeys />}
        <div className="dimmer" style={{ opacity: (1 - light) * 0.7 }} />
      </div>
    </section>
  )
}
