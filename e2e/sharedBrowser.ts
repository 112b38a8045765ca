import type { TestProject } from 'vitest/node'
import { isBuilt } from '../host/builtPages'
import { launchBrowserServer } from './browser'

declare module 'vitest' {
  interface ProvidedContext {
    browser: string
  }
}

/** One browser for all journeys; each test opens a context of its own in it. */
export default async function setup(project: TestProject) {
  if (!process.env.FROM_SOURCE && !isBuilt())
    throw new Error('Nothing is built. Run "node scripts/build.mjs --phone" first, or set FROM_SOURCE=1.')
  const server = await launchBrowserServer()
  project.provide('browser', server.wsEndpoint())
  return () => server.close()
}
