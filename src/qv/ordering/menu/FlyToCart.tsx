import { useState } from 'react'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import { type FlyPointHandle, QVFlyPoint } from '@/qv/common-components/common/fly-point/QVFlyPoint'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import { cartFlyTarget } from './cart/cartGeometry'

declare module '@/qv/ordering/core/flowValues' {
  interface NamedLayers {
    flyPoint: FlyPointHandle
    findFlyPoint: FlyPointHandle
  }
}

const layerOf = (screen: Screen) => (screen === SCREEN.FIND ? 'findFlyPoint' : 'flyPoint')

/** Lets the picture of an added product fly to the page's cart. */
export function doFlyPoint(screen: Screen, from: { pageX: number; pageY: number; image?: string }) {
  const [skin] = calculate_appearance_config({ ids: [{ id: 'skin_plus' }] })
  const start = { x: from.pageX, y: from.pageY, image: skin ?? from.image }
  DataControl.getLayer(layerOf(screen))?.start(start, cartFlyTarget())
}

export function FlyToCart({ screen }: { screen: Screen }) {
  const [launcher, setLauncher] = useState<FlyPointHandle | null>(null)
  useGlobalCompRef(layerOf(screen), launcher)
  return <QVFlyPoint ref={setLauncher} />
}
