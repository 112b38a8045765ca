import { readFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import subsetFont from 'subset-font'

/**
 * The Chinese words of a picture. A picture cannot load the app's font, and not every machine has one of its
 * own, so each picture brings along the few letters that it needs.
 */

const sheet = createRequire(import.meta.url).resolve('@fontsource-variable/noto-sans-sc/index.css')

interface FontFile {
  path: string
  has(letter: string): boolean
}

/** The font comes in a hundred files, each with its share of the letters: "U+4e8c,U+5341-5345". */
function readFontFiles(): FontFile[] {
  const entries = readFileSync(sheet, 'utf8').matchAll(/files\/([\w.-]+)\)[^}]*unicode-range:([^;}]+)/g)
  return [...entries].map(([, file, shares]) => {
    const spans = shares.split(',').map((span) => {
      const [first, last = first] = span.trim().slice(2).split('-')
      return [Number.parseInt(first, 16), Number.parseInt(last, 16)]
    })
    return {
      path: join(dirname(sheet), 'files', file),
      has: (letter) => {
        const code = letter.codePointAt(0) ?? 0
        return spans.some(([first, last]) => first <= code && code <= last)
      },
    }
  })
}

let fontFiles: FontFile[] | undefined

async function faceOf({ path }: FontFile, letters: string): Promise<string> {
  const font = await subsetFont(await readFile(path), letters, { targetFormat: 'truetype' })
  return `@font-face{font-family:Letters;font-weight:100 900;src:url(data:font/ttf;base64,${font.toString('base64')})}`
}

async function addLetters(svg: string): Promise<string> {
  const letters = [...new Set(svg.match(/[^\0-\xff]/gu))]
  fontFiles ??= readFontFiles()
  const faces = fontFiles.flatMap((file) => {
    const own = letters.filter(file.has).join('')
    return own ? [faceOf(file, own)] : []
  })
  const style = `<style>${(await Promise.all(faces)).join('')}text{font-family:Letters,sans-serif}</style>`
  return svg.replace(/<svg[^>]*>/, (start) => start + style)
}

const drawn = new Map<string, Promise<string>>()

/** The same drawing with the letters that its words are written in. */
export async function withLetters(svg: string): Promise<string> {
  if (!/[^\0-\xff]/.test(svg)) return svg
  const known = drawn.get(svg) ?? addLetters(svg)
  drawn.set(svg, known)
  return known
}
