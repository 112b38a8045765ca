import { existsSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig, type Plugin, type Rolldown } from 'vite'
import { commitRecord } from './scripts/commitRecord.mjs'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The letters that a phone has and a developer's machine may lack. */
const phoneFonts: Plugin = {
  name: 'phone-fonts',
  apply: 'serve',
  transformIndexHtml: () => [{ tag: 'link', attrs: { rel: 'stylesheet', href: '/fonts/phone.css' } }],
}

/** A bundle's page names its script alone; everything around it is the same for all. */
const bundleFrame: Plugin = {
  name: 'bundle-frame',
  transformIndexHtml: {
    order: 'pre',
    handler: (html) =>
      html.startsWith('<script')
        ? readFileSync(here('./src/bundles/frame.html'), 'utf8').replace('<!-- script -->', html.trim())
        : html,
  },
}

/** Runs in the bundle's page, whose window has the launch record as its name. */
function preloadFor(pages: string[], files: string[]) {
  const asked = /"initPath":"([^"]*)"/.exec(window.name)?.[1] ?? ''
  if (!pages.includes(asked)) return
  for (const href of files)
    document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }))
}

type Chunk = Rolldown.OutputChunk

/** What a customer waits for who opens the bundle at its default page: that page and all that it imports. */
function filesOfFirstPage(bundle: Rolldown.OutputBundle, folder: string): string[] {
  const name = defaultPageOf(folder)
  const chunks = Object.values(bundle).filter((each): each is Chunk => each.type === 'chunk')
  const isPage = (id: string) => name && id.startsWith(here(`./src/${name}.`))
  const files = new Set(chunks.filter((chunk) => chunk.moduleIds.some(isPage)).map((chunk) => chunk.fileName))
  for (const file of files) for (const imported of (bundle[file] as Chunk).imports) files.add(imported)
  return [...files]
}

function defaultPageOf(folder: string): string | undefined {
  const pages = join(folder, 'pages.ts')
  return existsSync(pages) ? /defaultPage = '@\/([^']+)'/.exec(readFileSync(pages, 'utf8'))?.[1] : undefined
}

/** A bundle's default page is fetched beside the bundle's own script, unless another page is asked for. */
const firstPage: Plugin = {
  name: 'first-page',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_html, { filename, bundle = {} }) {
      const folder = dirname(filename)
      const isEntry = (file: string) => (bundle[file] as Chunk).isEntry
      const files = filesOfFirstPage(bundle, folder).filter((file) => !isEntry(file))
      if (files.length === 0) return []
      const given = [['', 'default', `@/${defaultPageOf(folder)}`], files].map((list) => JSON.stringify(list))
      return [{ tag: 'script', children: `(${preloadFor})(${given.join()})`, injectTo: 'head' }]
    },
  },
}

/**
 * Has the browser compile what the start needs in one go, while the files still come in. Without the line it
 * compiles each function when it is first called, and the page waits.
 */
const compiledAhead: Plugin = {
  name: 'compiled-ahead',
  apply: 'build',
  generateBundle: {
    // After those who put code of their own before everything else: the line counts at the very top only.
    order: 'post',
    handler(_options, bundle) {
      const entry = Object.values(bundle).find((each) => each.type === 'chunk' && each.isEntry) as Chunk
      const folder = dirname(entry.facadeModuleId ?? '')
      for (const file of new Set([entry.fileName, ...filesOfFirstPage(bundle, folder)])) {
        const chunk = bundle[file] as Chunk
        chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`
      }
    },
  },
}

/** What the development server and every build share; `scripts/build.mjs` says which page is built. */
export default defineConfig({
  plugins: [react(), commitRecord(), bundleFrame, firstPage, compiledAhead, phoneFonts],
  resolve: {
    alias: { '@/': here('./src/'), 'react-native': 'react-native-web' },
  },
  define: { 'process.env.EXPO_OS': '"web"' },
  // Named in advance: a library that is found only when a page asks for it makes the running pages reload.
  optimizeDeps: {
    noDiscovery: true,
    include: [
      'bwip-js/generic',
      'crypto-js/core',
      'crypto-js/enc-base64',
      'crypto-js/tripledes',
      'jsqr',
      'leaflet',
      'lottie-web/build/player/lottie_light',
      'qrcode-generator',
      'react',
      'react-dom',
      'react-dom/client',
      'react-native',
      'react-native-web',
      'react-redux',
      'redux',
    ],
  },
  cacheDir: here('./.cache/vite'),
  build: {
    target: 'es2022',
    emptyOutDir: true,
    chunkSizeWarningLimit: 2000,
    reportCompressedSize: false,
    // The bundles are built side by side, so each finds the others' time in its own.
    rolldownOptions: { checks: { bundlerTimings: false } },
  },
  server: { watch: { ignored: ['**/dist/**', '**/.cache/**'] } },
  clearScreen: false,
  logLevel: 'warn',
})
