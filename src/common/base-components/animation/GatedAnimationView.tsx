import { type AnimationProps, AnimationStage } from './AnimationStage'

/** An animation view that tells of each load and each finish once, and goes on after a pause where it stopped. */
export function GatedAnimationView(props: AnimationProps) {
  return <AnimationStage gated {...props} />
}
