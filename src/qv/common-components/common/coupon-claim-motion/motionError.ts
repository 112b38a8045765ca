/** Why a claim was shown without its motion. */
export const MOTION_DEGRADED_REASON = Object.freeze({
  REDUCED_MOTION: 'reduced-motion',
  DRIVER_UNAVAILABLE: 'driver-unavailable',
  BINDING_INVALID: 'binding-invalid',
  SOURCE_MEASURE_TIMEOUT: 'source-measure-timeout',
  SOURCE_OUTSIDE_VIEWPORT: 'source-outside-viewport',
  TARGET_MEASURE_TIMEOUT: 'target-measure-timeout',
  SCROLL_UNAVAILABLE: 'scroll-unavailable',
  UNKNOWN: 'unknown',
} as const)

/**
 * Derived from the table above, so a reason added there becomes part of the type by itself.
 */
export type MotionDegradedReason = (typeof MOTION_DEGRADED_REASON)[keyof typeof MOTION_DEGRADED_REASON]

interface MotionError extends Error {
  reason: MotionDegradedReason
}

/** A cause is kept whenever one is given, be it null. */
export function createMotionError(reason: MotionDegradedReason, ...given: [cause?: unknown]): MotionError {
  const [cause] = given
  const detail = (cause as Error | undefined)?.message
  // A cause with the message "no view" gives "scroll-unavailable: no view"; without a message the
  // reason stands alone.
  const error = new Error(detail ? `${reason}: ${detail}` : reason, given.length > 0 ? { cause } : undefined)
  return Object.assign(error, { reason })
}

/**
 * Object() lets null, undefined and plain strings be read without throwing. The reason field goes
 * before the message, and a message must equal a reason exactly: "driver-unavailable: no view"
 * without the field gives unknown.
 */
export function readMotionErrorReason(error: unknown): MotionDegradedReason {
  const { reason, message } = Object(error) as Partial<MotionError>
  const known = Object.values(MOTION_DEGRADED_REASON)
  return known.find((each) => each === (reason || message)) ?? MOTION_DEGRADED_REASON.UNKNOWN
}
