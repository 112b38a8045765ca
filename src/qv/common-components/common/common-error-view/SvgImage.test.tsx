/*
 * Renders drawings with new colours and reads the result back from the address of the image on the
 * page. One part passes the drawing as text and can check at once; the other stubs `fetch` and has
 * to wait for the loaded text.
 */
import { cleanup, render, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { SvgImage } from './SvgImage'

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

const drawing = '<svg fill="none"><path fill="#FFF" stroke="red" style="stop-color:#fff000"/></svg>'
/**
 * Decodes the image address and cuts it after its first comma, which leaves the bare markup.
 */
const shown = () => decodeURIComponent(document.querySelector('img')?.src ?? '').replace(/^[^,]*,/, '')

// '#fff' also matches '#FFF', but not the start of '#fff000', because colours are compared whole.
// A single colour touches the root's `fill` only.
test.each([
  [
    'each colour by its own',
    { '#fff': '#111', red: 'blue' },
    '<svg fill="none"><path fill="#111" stroke="blue" style="stop-color:#fff000"/></svg>',
  ],
  [
    'all that name none',
    '#111',
    '<svg fill="#111"><path fill="#FFF" stroke="red" style="stop-color:#fff000"/></svg>',
  ],
])('a drawing gets new colours: %s', (_case, fill, expected) => {
  render(<SvgImage svgXmlData={drawing} fill={fill} width={20} height={20} />)
  expect(shown()).toBe(expected)
})

test('a drawing from an address is loaded when it needs new colours', async () => {
  vi.stubGlobal('fetch', async () => new Response(drawing))
  render(<SvgImage source="/icon.svg" fill={{ red: 'blue' }} />)
  // Until the text is there, nothing is shown, not even the drawing in its old colours.
  expect(document.querySelector('img')).toBeNull()
  await waitFor(() => expect(shown()).toContain('stroke="blue"'))
})
