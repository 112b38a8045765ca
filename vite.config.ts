import { existsSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { defineConfig, type Plugin, type Rolldown } from 'vite'
import { aliases } from './scripts/aliases.mjs'
import { commitRecord } from './scripts/commitRecord.mjs'
import { menuPiece } from './scripts/pageChunks.mjs'
import { isForCustomers, isSetting, missingSettings } from './src/common/network/settingNames.ts'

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

type Chunk = Rolldown.OutputChunk

/** The page that opens when nobody names one; nothing for what is no bundle, "" for a bundle without it. */
function defaultPageOf(folder: string): string | undefined {
  const pages = join(folder, 'pages.ts')
  if (!existsSync(pages)) return
  const source = readFileSync(pages, 'utf8')
  const page = /defaultPage = '([^']+)'/.exec(source)?.[1] ?? ''
  if (!page && source.includes('defaultPage')) throw new Error(`The first page cannot be read from ${pages}`)
  return page
}

const sources = here('./src/')
const nameOf = (file: string) =>
  file.startsWith(sources) ? `@/${file.slice(sources.length).replace(/\.\w+$/, '')}` : ''

/** The scripts of each page that the bundle names, without those that the bundle itself starts with. */
function scriptsOfPages(bundle: Rolldown.OutputBundle, defaultPage: string): Record<string, string[]> {
  const chunks = Object.values(bundle).filter((each): each is Chunk => each.type === 'chunk')
  const withImports = (file?: string) => {
    const files = new Set(file ? [file] : [])
    for (const each of files) for (const imported of (bundle[each] as Chunk).imports) files.add(imported)
    return files
  }
  const shell = withImports(chunks.find(({ isEntry }) => isEntry)?.fileName)
  const code = [...shell].map((file) => (bundle[file] as Chunk).code).join()
  const named = new Set([
    defaultPage,
    ...[...code.matchAll(/["'`](@\/[^"'`]+)["'`]/g)].map(([, name]) => name),
  ])
  const pages: Record<string, string[]> = {}
  const scriptsOf = (file?: string) => [...withImports(file)].filter((each) => !shell.has(each))
  for (const { fileName, moduleIds } of chunks) {
    const scripts = scriptsOf(fileName)
    for (const name of moduleIds.map(nameOf)) if (name && named.has(name)) pages[name] = scripts
  }
  // The first page of a bundle with a menu is the menu, or leads on to it by itself.
  const menu = scriptsOf(chunks.find(({ name }) => name === menuPiece)?.fileName)
  if (pages[defaultPage]) pages[defaultPage] = [...new Set([...pages[defaultPage], ...menu])]
  return pages
}

/** Runs in the bundle's page, whose window has the launch record as its name. `lateImports` reads what got lost. */
function preload(scripts: string[], pages: Record<string, number[]>) {
  const asked = /"initPath":"([^"?]*)/.exec(window.name)?.[1] ?? ''
  for (const place of pages[asked] ?? []) {
    const link = Object.assign(document.createElement('link'), { rel: 'modulepreload', href: scripts[place] })
    link.onerror = () => link.classList.add('lost')
    document.head.append(link)
  }
}

/** The page that a bundle is opened for is fetched beside the bundle's own script, which would ask for it later. */
const firstPage: Plugin = {
  name: 'first-page',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_html, { filename, bundle = {} }) {
      const defaultPage = defaultPageOf(dirname(filename))
      if (defaultPage === undefined) return []
      const pages = scriptsOfPages(bundle, defaultPage)
      if (defaultPage) pages[''] = pages.default = pages[defaultPage]
      const scripts = [...new Set(Object.values(pages).flat())]
      const places = Object.entries(pages).map(([name, own]) => [
        name,
        own.map((each) => scripts.indexOf(each)),
      ])
      const given = [scripts, Object.fromEntries(places)].map((each) => JSON.stringify(each))
      return [{ tag: 'script', children: `(${preload})(${given.join()})`, injectTo: 'head' }]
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
      const defaultPage = defaultPageOf(dirname(entry.facadeModuleId ?? ''))
      const first = (defaultPage && scriptsOfPages(bundle, defaultPage)[defaultPage]) || []
      for (const file of [entry.fileName, ...entry.imports, ...first]) {
        const chunk = bundle[file] as Chunk
        chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`
      }
    },
  },
}

/** Late imports go through a helper of the app's own, which can fetch again what once did not come. */
const lateImports: Plugin = {
  name: 'late-imports',
  apply: 'build',
  enforce: 'pre',
  resolveId: { filter: { id: /preload-helper/ }, handler: () => here('./src/platform/lateImports.ts') },
}

/** The scripts hold the settings that the app asks for, and nothing else of the environment in which it is built. */
const settings: Plugin = {
  name: 'settings',
  configResolved({ env, command }) {
    for (const name of Object.keys(env)) if (name.startsWith('VITE_') && !isSetting(name)) delete env[name]
    const missing = command === 'build' ? missingSettings(env) : []
    if (missing.length > 0) throw new Error(`A build for customers needs ${missing.join(', ')}`)
  },
}

/** What the development server and every build share; `scripts/build.mjs` says which page is built. */
export default defineConfig({
  plugins: [
    react(),
    settings,
    commitRecord(),
    bundleFrame,
    firstPage,
    compiledAhead,
    lateImports,
    phoneFonts,
  ],
  resolve: {
    alias: { ...aliases, 'react-native': 'react-native-web' },
  },
  define: {
    'process.env.EXPO_OS': '"web"',
    'import.meta.env.FOR_CUSTOMERS': isForCustomers(process.env.VITE_ENV_NAME),
  },
  // Named in advance: a library that is found only when a page asks for it makes the running pages reload.
  optimizeDeps: {
    noDiscovery: true,
    include: [
      'bwip-js/generic',
      'des.js',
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
    // The bundler leaves out a file that comes without others.
    modulePreload: {
      polyfill: false,
      resolveDependencies: (file, others) => (others.length > 0 ? others : [file]),
    },
    // The bundles are built side by side, so each finds the others' time in its own.
    // What one bundle fetches late, another has from its start.
    rolldownOptions: { checks: { bundlerTimings: false, ineffectiveDynamicImport: false } },
  },
  server: { watch: { ignored: ['**/dist/**', '**/.cache/**'] } },
  clearScreen: false,
  logLevel: 'warn',
})
