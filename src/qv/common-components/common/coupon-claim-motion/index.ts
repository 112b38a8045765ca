export { createClaimCoordinator } from './claimCoordinator'
export { createGeometryPlan } from './geometryPlan'
export * from './programs'
export { type ClaimContent, QVCouponClaimMotion } from './QVCouponClaimMotion'
export { createMotionTimeline, estimateGeometryMixFromSource, sampleMotion, samplePrelude } from './sampling'
export {
  FIRST_SCREEN_PROFILE,
  OUTSIDE_SCREEN_PROFILE,
  PACKET_SOURCE_SIZE,
  SOURCE_SCALE_KEYFRAMES,
} from './timing'
export type { ClaimMotionHandle } from './useClaimMotion'
