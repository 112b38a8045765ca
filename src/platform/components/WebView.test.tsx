import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { WebView } from './WebView'

afterEach(cleanup)

test('only the shown web page is heard', () => {
  const onMessage = vi.fn()
  render(<WebView src="https://pages.test/survey?id=1" title="问卷" onMessage={onMessage} />)
  const source = screen.getByTitle<HTMLIFrameElement>('问卷').contentWindow
  const post = (origin: string, sender: Window | null) =>
    window.dispatchEvent(new MessageEvent('message', { data: 'done', origin, source: sender }))
  post('https://elsewhere.test', source)
  post('https://pages.test', window)
  expect(onMessage).not.toHaveBeenCalled()
  post('https://pages.test', source)
  expect(onMessage.mock.calls).toEqual([[{ detail: { data: 'done' } }]])
})

test("a page of the app's own origin has no hold of the app", () => {
  render(<WebView src={`${location.origin}/hosts/res/page`} title="本站" />)
  expect(screen.getByTitle('本站').getAttribute('sandbox')).not.toContain('same-origin')
})

test.each(['', 'javascript:alert(1)', 'http://'])('%j is no web page', (src) => {
  render(<WebView src={src} title="网页" />)
  expect(screen.queryByTitle('网页')).toBeNull()
  expect(screen.queryAllByText('网页打不开了')).toHaveLength(src ? 1 : 0)
})
