import type { MotionProgram } from './programs'

/** What the component draws from while a claim runs. */
export interface VisualState {
  /** The list takes no touches. */
  readonly locked: boolean
  /** The hidden copy of the coming list is drawn. */
  readonly measuring: boolean
  readonly activeSourceId: string | null
  readonly activeSourceIds: readonly string[]
  readonly activeTargetIds: readonly string[]
  readonly allTargetIds: readonly string[]
  readonly successCount: number
  /** There while the success badge and the highlight are mounted. */
  readonly scene: Readonly<Pick<MotionProgram, 'designScale' | 'packetSize' | 'highlight'>> | null
  readonly overlaySlotCount: number
}

export const idleState: VisualState = Object.freeze({
  locked: false,
  measuring: false,
  activeSourceId: null,
  activeSourceIds: [],
  activeTargetIds: [],
  allTargetIds: [],
  successCount: 0,
  scene: null,
  overlaySlotCount: 0,
})

export const isIdle = ({ locked, measuring, scene }: VisualState) => !locked && !measuring && !scene
