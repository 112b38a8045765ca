import type { ReactNode } from 'react'
import { mountOverlay, type Overlay } from '@/platform/overlay'

/** A layer above all pages that is opened from anywhere; what it shows comes from the derived class. */
export abstract class FloatLayerBase<Options extends object> {
  private layer?: Overlay
  constructor(readonly options: Options) {}

  abstract renderChild(): ReactNode

  open() {
    this.layer ??= mountOverlay(this.renderChild(), () => this.close())
  }
  close() {
    this.layer?.destroy()
    this.layer = undefined
  }
}
