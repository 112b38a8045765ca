import type { BenefitLayerHandle } from '@/qv/common-components/business/benefit-layer/layerProps'

/** The pop-ups that their owners have mounted for others to open. */
interface Layers {
  orderExclusiveBenefitLayer?: BenefitLayerHandle | null
}

/** The layers and values that the components of one bundle find by name. */
class CommonDataService {
  private static instance?: CommonDataService
  private layers: Layers = {}
  private values: Record<string, unknown> = {}

  constructor() {
    if (CommonDataService.instance) throw new Error('单例模式，禁止new CommonDataService()')
  }

  static getInstance(): CommonDataService {
    CommonDataService.instance ??= new CommonDataService()
    return CommonDataService.instance
  }

  setLayers(layers: Layers) {
    this.layers = { ...this.layers, ...layers }
  }

  /** Without a name, all of them. */
  getLayer(): Layers
  getLayer<Name extends keyof Layers>(name: Name): Layers[Name]
  getLayer(name?: keyof Layers): unknown {
    return name ? this.layers[name] : this.layers
  }

  setValues(key: string, value: unknown) {
    this.values = { ...this.values, [key]: value }
  }

  getValue(key: string): unknown {
    return this.values[key]
  }

  /** The layers go too. */
  clearValues() {
    this.layers = {}
    this.values = {}
  }
}

export default CommonDataService.getInstance()
