import { readdirSync } from 'node:fs'

const folders = readdirSync(new URL('../src/bundles', import.meta.url), { withFileTypes: true })

/** The ids of the bundles, which are their folders' names. */
export const bundleIds = folders.filter((entry) => entry.isDirectory()).map(({ name }) => name)
