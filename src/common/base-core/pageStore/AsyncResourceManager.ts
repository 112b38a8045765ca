/** Tells what a page has begun whether the page is still there. */
export class AsyncResourceManager {
  destroyed = false

  destroy() {
    this.destroyed = true
  }
}
