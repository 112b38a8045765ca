const scenes = ['box', 'bbc', 'pay', 'fish'].flatMap((place) =>
  ['delivery', 'takeout', 'dinein'].map((kind) => `wq_wemini_${kind}_${place}`),
)

/** The key under which the brand knows a scene of the order page; it knows them by their own names. */
export const getInterConnectionKeyMap = (scene: string): string | undefined =>
  scenes.includes(scene) ? scene : undefined
