/** Refusals that the app answers in a way of its own; of all others it shows the message. */
export const ORDER_REFUSAL = {
  LOGIN_OVER: 151110830,
  /** There is none of that number, or it is somebody else's. */
  UNKNOWN: 13103001,
  /** It was to be paid first, and those at the table go on choosing. */
  REOPENED: 13103003,
  /** The order has moved on, or was changed once already. */
  NOT_MODIFIABLE: 151150600,
  OUT_OF_RANGE: 151150601,
} as const
