/*
 * Checks that agreement HTML becomes plain text.
 */
import { expect, test } from 'vitest'
import { normalizeProtocolContent } from './primeProtocol'

// Entities are decoded in a single pass, so a doubly encoded ampersand stays encoded once; unknown
// names and code points beyond Unicode stay as written.
test.each([
  ['entities, once', 'a &amp;amp; &#x41;&#66;&#39;&copy;&#99999999;', "a &amp; AB'&copy;&#99999999;"],
  ['paragraphs', '<p> one<BR />two \t words</p>\r\n<p></p><h2>three</h2>', 'one\ntwo words\nthree'],
  [
    'links',
    `<a class="x" href=\\"u\\">go <b>now</b></a><a href='v'>b</a><a href=w>c</a>`,
    '[go now](u)[b](v)[c](w)',
  ],
])('an agreement becomes plain text: %s', (_case, html, text) => {
  expect(normalizeProtocolContent(html)).toBe(text)
})
