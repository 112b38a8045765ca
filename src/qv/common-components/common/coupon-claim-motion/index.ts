export type { ClaimEnd, ClaimPhase, ClaimResolution, ClaimResult } from './claimCoordinator'
export { createClaimCoordinator } from './claimCoordinator'
export type { ClaimGroupInput, ClaimRequest } from './claimGroups'
export { createGeometryPlan } from './geometryPlan'
export * from './programs'
export type { ClaimContent, QVCouponClaimMotionProps } from './QVCouponClaimMotion'
export { QVCouponClaimMotion } from './QVCouponClaimMotion'
export { createMotionTimeline, estimateGeometryMixFromSource, sampleMotion, samplePrelude } from './sampling'
export {
  FIRST_SCREEN_PROFILE,
  OUTSIDE_SCREEN_PROFILE,
  PACKET_SOURCE_SIZE,
  SOURCE_SCALE_KEYFRAMES,
} from './timing'
export type { ClaimMotionHandle } from './useClaimMotion'
