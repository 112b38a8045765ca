/** An answer that tells the app why it cannot have what it asked for. */
export class Refusal extends Error {
  constructor(
    readonly code: string | number,
    message: string,
    readonly data?: unknown,
  ) {
    super(message)
  }
}
