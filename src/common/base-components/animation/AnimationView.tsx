import { type AnimationProps, AnimationStage } from './AnimationStage'

/** Plays a vector animation from a file or from memory. */
export function AnimationView(props: AnimationProps) {
  return <AnimationStage {...props} />
}
