import { LostCode } from './LostCode'

/**
 * Around every late import of the built app (see `vite.config.ts`). A browser never asks again for a module whose
 * file once did not come. So its files are fetched first, which can be repeated and fills the browser's cache, and
 * are imported when all of them are there.
 */

/** The files that have come or are under way. */
const files = new Map<string, Promise<unknown>>()

// What the page itself names is there, or under way with the first page.
for (const { src } of document.querySelectorAll<HTMLScriptElement>('script[src]'))
  files.set(src, Promise.resolve())
for (const { href } of document.querySelectorAll<HTMLLinkElement>('link[href]'))
  files.set(href, Promise.resolve())

/** A slow line takes the time that it needs; one on which nothing has come for so long is given up. */
const patience = 10_000

async function fetchScript(address: string) {
  const request = new AbortController()
  const soon = <Part>(part: Promise<Part>) => {
    const timer = setTimeout(() => request.abort(), patience)
    return part.finally(() => clearTimeout(timer))
  }
  try {
    const response = await soon(fetch(address, { signal: request.signal }))
    if (!response.ok) throw new Error(`It was answered with ${response.status}.`)
    const parts = response.body!.getReader()
    while (!(await soon(parts.read())).done);
  } catch (cause) {
    throw new LostCode(`${address} did not come.`, { cause })
  }
}

function addStyles(address: string) {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address })
  document.head.append(link)
  return new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = () => {
      link.remove()
      reject(new LostCode(`${address} did not come.`))
    }
  })
}

function bring(address: string): Promise<unknown> {
  const known = files.get(address)
  // What was already failing when it was asked for again is worth another try: one, for all who waited.
  if (known) return known.catch(() => files.get(address) ?? bring(address))
  const ask = address.endsWith('.css') ? addStyles : fetchScript
  // One lost request is nothing that a customer needs to hear of.
  const coming = ask(address).catch(() => ask(address))
  files.set(address, coming)
  coming.catch(() => files.delete(address))
  return coming
}

/**
 * The first page's files are fetched as modules, which is quicker. When one of them got lost, only a new start helps;
 * it waits until the file can be had.
 */
async function startAnewFor(addresses: string[], error: unknown): Promise<never> {
  // The link hears of it after the import.
  await new Promise((heard) => setTimeout(heard))
  const links = [...document.querySelectorAll<HTMLLinkElement>('link.lost')]
  const lost = links.map(({ href }) => href).filter((href) => addresses.includes(href))
  if (lost.length === 0) throw error
  await Promise.all(lost.map(fetchScript))
  location.reload()
  return new Promise(() => {})
}

/** Has the name that the bundler calls. */
export async function __vitePreload<Module>(
  load: () => Promise<Module>,
  names: string[] = [],
  importer = document.baseURI,
): Promise<Module> {
  const addresses = names.map((name) => new URL(name, importer).href)
  await Promise.all(addresses.map(bring))
  return load().catch((error) => startAnewFor(addresses, error))
}
