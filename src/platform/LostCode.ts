/**
 * A piece of the app did not come. It reads as a lost network does, so whoever tells of a failure has the words for it;
 * where nobody does, the app speaks.
 */
export class LostCode extends Error {
  readonly errMsg = 'Network request failed'
}
