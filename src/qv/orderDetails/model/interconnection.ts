import type { OrderType } from './constants'

const scenes = ['box', 'bbc', 'pay', 'fish'].flatMap((place) =>
  ['delivery', 'takeout', 'dinein'].map((kind) => `wq_wemini_${kind}_${place}`),
)

/** The key under which the brand knows a scene of the order page; it knows them by their own names. */
const getInterConnectionKeyMap = (scene: string): string | undefined =>
  scenes.includes(scene) ? scene : undefined

const places = {
  0: { sitCodeType: 'delivery', interConnectType: '4', scene: 'wq_wemini_delivery_bbc' },
  1: { sitCodeType: 'takeout', interConnectType: '5', scene: 'wq_wemini_takeout_bbc' },
  2: { sitCodeType: 'scancode', interConnectType: '3', scene: 'wq_wemini_dinein_bbc' },
}

/** What the marketing side calls the page of this type of order. */
export function getInterConnectInfo(type: OrderType) {
  const { scene, ...names } = places[type]
  return { ...names, sceneKey: getInterConnectionKeyMap(scene) }
}
