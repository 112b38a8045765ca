// Builds each bundle into a folder of its own, complete in itself. With --phone it also builds the pages
// that only development and tests need: the phone, the component gallery, the page for requests and the
// bench's empty one.
import { fileURLToPath } from 'node:url'
import { build } from 'vite'
import { bundleIds } from './bundles.mjs'

// Whoever starts a build, customers get the quick React.
process.env.NODE_ENV = 'production'

const top = fileURLToPath(new URL('..', import.meta.url))

const targets = bundleIds.map((id) => ({ root: `src/bundles/${id}`, outDir: `dist/${id}` }))
if (process.argv.includes('--phone')) {
  targets.push(
    { root: 'host', outDir: '.cache/built/phone' },
    { root: 'e2e/gallery', outDir: '.cache/built/gallery' },
    { root: 'e2e/requests', outDir: '.cache/built/requests' },
    { root: 'e2e/bench/empty', outDir: '.cache/built/empty' },
  )
}

await Promise.all(
  targets.map(({ root, outDir }) =>
    build({
      configFile: `${top}vite.config.ts`,
      root: top + root,
      base: './',
      build: { outDir: top + outDir },
    }),
  ),
)
console.log(`built ${targets.map(({ outDir }) => outDir).join(', ')}`)
