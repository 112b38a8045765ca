/*
 * Registers the makers of two kinds of popup layer by name, as an effect of being imported. The
 * plain store layer only notes its scene on the shared client and hands its options on.
 */
import { PopLayer } from '@/qv/ordering-shared/popups/PopLayer'
import { registPopLayoutCreator } from '@/qv/ordering-shared/popups/popLayers'
import { StoreTimePopLayer } from './StoreTimePopLayer'
import { storesApi } from './storesApi'

class StorePopLayer extends PopLayer<{ sceneType?: string }> {
  protected override prepare(options: { sceneType?: string }) {
    // Later requests carry this scene; an empty one clears what the previous popup left.
    storesApi.sceneType = options.sceneType ?? ''
    return options
  }
}

// Whoever mounts a store popup imports this file first.
registPopLayoutCreator({
  store: (name) => new StorePopLayer(name),
  store_time: (name) => new StoreTimePopLayer(name),
})
