import type { TestProject } from 'vitest/node'
import { launchBrowserServer } from './browser'

declare module 'vitest' {
  interface ProvidedContext {
    browser: string
  }
}

/** One browser for all journeys; each test opens a context of its own in it. */
export default async function setup(project: TestProject) {
  const server = await launchBrowserServer()
  project.provide('browser', server.wsEndpoint())
  return () => server.close()
}
