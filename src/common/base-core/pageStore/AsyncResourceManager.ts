/** What a page has begun and must end when it is left. */
export class AsyncResourceManager {
  private readonly endings = new Set<() => void>()
  destroyed = false

  /** Keeps a way to end something; answers with a way to end it sooner. */
  add(end: () => void): () => void {
    if (this.destroyed) {
      end()
      return () => undefined
    }
    this.endings.add(end)
    return () => {
      if (this.endings.delete(end)) end()
    }
  }

  destroy() {
    this.destroyed = true
    for (const end of this.endings) end()
    this.endings.clear()
  }
}
