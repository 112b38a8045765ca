/**
 * Around every late import of the built app (see `vite.config.ts`). A browser never asks again for a module whose
 * file once did not come. So the files are fetched first, which can be repeated and fills the browser's cache, and
 * are imported when all of them are there.
 */
declare global {
  /** What the bundle's page has asked for by itself, by address. Falsy is what did not come. */
  var firstFiles: Record<string, Promise<unknown>> | undefined
}

/** The files that have come or are under way. */
const files = new Map<string, Promise<unknown>>()

// What the page's own text names is there, or this would not run.
for (const { src } of document.querySelectorAll<HTMLScriptElement>('script[src]'))
  files.set(src, Promise.resolve())
for (const { href } of document.querySelectorAll<HTMLLinkElement>('link[href]'))
  files.set(href, Promise.resolve())

async function fetchScript(address: string) {
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${address} was answered with ${response.status}.`)
  await response.arrayBuffer()
}

function addStyles(address: string) {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address })
  document.head.append(link)
  return new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = () => {
      link.remove()
      reject(new Error(`${address} did not come.`))
    }
  })
}

/** One lost request is nothing that a customer needs to hear of: it is repeated at once. */
async function fetchFile(address: string) {
  if (await globalThis.firstFiles?.[address]) return
  const ask = address.endsWith('.css') ? addStyles : fetchScript
  await ask(address).catch(() => ask(address))
}

function bring(address: string): Promise<unknown> {
  const known = files.get(address)
  if (known) return known
  const coming = fetchFile(address)
  files.set(address, coming)
  coming.catch(() => files.delete(address))
  return coming
}

/** Has the name that the bundler calls. */
export async function __vitePreload<Module>(
  load: () => Promise<Module>,
  names: string[] = [],
  importer = document.baseURI,
): Promise<Module> {
  await Promise.all(names.map((name) => bring(new URL(name, importer).href)))
  return load()
}
