import { getCurrentInstance } from './navigation/currentInstance'

/**
 * The runtime's one shared object: what the app adds to the runtime, or replaces in it, while it
 * starts. Everything that never changes is imported from its own file instead.
 */
interface Framework {
  /** The running app. The shell replaces it by a view of the context it was last shown with. */
  getApp(): any
  /** Goes to a page, reusing it when the stack has it; there while a router is registered. */
  __navigateTo?(target: { url: string }, options?: unknown): Promise<void>
  Toast?(...args: any[]): unknown
  iLog?(...args: unknown[]): void
  /** What only the runtime of a mini-program can do; an app's has none of it. */
  miniProgram?: {
    scanCode(): Promise<string | undefined>
    open(other: { appId: string; path: string; extraData: object; envVersion: string }): Promise<void>
  }
}

export const framework: Framework = { getApp: () => getCurrentInstance().app }
