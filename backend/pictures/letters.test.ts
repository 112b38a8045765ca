/*
 * Checks withLetters from both sides: a drawing with Chinese words gains fonts holding just those
 * letters, one without is returned unchanged. The embedded fonts are decoded and their character
 * maps read byte by byte.
 */
import { expect, test } from 'vitest'
import { withLetters } from './letters'

/** The characters that a TrueType font has a shape for, from its character map. */
function lettersOf(font: Buffer): string {
  // Table records start after a 12-byte header and take 16 bytes each.
  const tables = Array.from({ length: font.readUInt16BE(4) }, (_, place) => 12 + place * 16)
  const entry = tables.find((at) => font.toString('latin1', at, at + 4) === 'cmap') ?? 0
  const map = font.readUInt32BE(entry + 8)
  const segments = map + font.readUInt32BE(map + 8)
  const count = font.readUInt16BE(segments + 6) / 2
  const codes = Array.from({ length: count }, (_, place) => {
    const last = font.readUInt16BE(segments + 14 + place * 2)
    // Two bytes of padding part the last codes from the first codes, hence 16 and not 14.
    const first = font.readUInt16BE(segments + 16 + (count + place) * 2)
    return Array.from({ length: last - first + 1 }, (_, step) => first + step)
  }).flat()
  // The closing segment's 0xffff is no letter.
  return String.fromCharCode(...codes.filter((code) => code < 0xffff))
}

test('a picture brings along the letters of its Chinese words, and no others', async () => {
  const picture = await withLetters('<svg viewBox="0 0 9 9"><text>捐1元，元</text></svg>')
  const fonts = [...picture.matchAll(/base64,([^)]+)/g)].map(([, data]) => Buffer.from(data, 'base64'))
  // 元 occurs twice but is expected once; sorting makes the order of the font files irrelevant.
  expect([...fonts.map(lettersOf).join('')].sort()).toEqual([...'捐元，'].sort())
  expect(picture).toContain('<text>捐1元，元</text>')
})

test('a picture without them stays as it is', async () => {
  const picture = '<svg><text>NEW ¥20 · Café</text></svg>'
  expect(await withLetters(picture)).toBe(picture)
})
