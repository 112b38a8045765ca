/**
 * Risk control has stopped a request, and nothing is left to say: the customer has closed the check that it asked for,
 * or has read that none helps. Nothing was lost on the way, so nothing is sent again.
 */
export class StoppedByRisk extends Error {
  constructor(
    message: string,
    readonly code: string | number,
  ) {
    super(message)
  }
}
