import { act } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { startApp } from './app'
import { launch } from './host/launch'
import { getCurrentPages } from './navigation/container'

const Empty = () => null

test.each([
  ['the text of a record', '{"id":"7"}', { id: '7' }],
  ['no JSON', '{"id":', {}],
  ['no record', '"id"', {}],
  ['nothing', 'null', {}],
])('a bundle starts with parameters that are %s', async (_case, text, params) => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  document.body.innerHTML = '<div id="root"></div>'
  launch.initParams = text
  await act(async () =>
    startApp({ App: Empty, pages: [{ path: '/first', config: {}, load: async () => ({ default: Empty }) }] }),
  )
  expect(getCurrentPages()[0].options).toEqual({ ...params, _startProps: { id: '', initPath: '' } })
})
