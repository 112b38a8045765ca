/*
 * Renders the start page with a spied navigator and checks when it jumps, with which parameters,
 * and when it holds back. The module remembers whether its first jump has been made, so the first
 * test has to stay first. The others drive the page by its visibility or by unmounting it.
 */
import { cleanup, render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { navigationContainer, newRoute, pageInstance } from '@/platform/navigation/container'
import { setRunningApp } from '@/platform/navigation/currentInstance'
import { PageContext } from '@/platform/navigation/PageContext'
import { env } from './env'
import { nav } from './nav'
import StartPage from './startPage'

afterEach(cleanup)

test("only the first jump has the app's parameters, and the bundle's hook may take a jump over", async () => {
  const start = vi.spyOn(nav, 'start').mockResolvedValue(undefined)
  const hook = vi.fn(({ scene }) => scene === 'own')
  env.configs.navigationHook = hook
  // scene is in both sets and the page's own wins; source reaches the first jump only.
  setRunningApp({}, { scene: 'app', source: 'poster' })
  for (const scene of ['first', 'own', 'last']) {
    navigationContainer.resetRoot({ index: 0, routes: [newRoute('start', { scene })] })
    render(<StartPage />)
    // The jump is asynchronous, so each round waits until the hook has seen its scene.
    await vi.waitFor(() => expect(hook.mock.lastCall?.[0].scene).toBe(scene))
  }
  // "own" is missing because the hook answered true for it.
  expect(start.mock.calls).toEqual([[{ scene: 'first', source: 'poster' }], [{ scene: 'last' }]])
})

test('who comes back to the empty page is led further back', async () => {
  const back = vi.spyOn(nav, 'navigateBack').mockResolvedValue(undefined)
  // The hook takes the jump over, yet the page still counts as having jumped.
  env.configs.navigationHook = () => true
  const page = pageInstance(newRoute('start'))
  const startPage = (visible: boolean) => (
    <PageContext.Provider value={{ page, visible }}>
      <StartPage />
    </PageContext.Provider>
  )
  const { rerender } = render(startPage(true))
  // Lets the jump settle; before that, a return to the page is ignored.
  await new Promise((resolve) => setTimeout(resolve))
  // Being hidden only marks the page as covered; the next show leads back.
  rerender(startPage(false))
  expect(back).not.toHaveBeenCalled()
  rerender(startPage(true))
  expect(back).toHaveBeenCalledOnce()
})

test('who goes back while the bundle still chooses a page stays where they went', async () => {
  const start = vi.spyOn(nav, 'start').mockClear().mockResolvedValue(undefined)
  const chosen = new Promise((resolve) => {
    env.configs.navigationHook = () => {
      // Unmounting empties the page's ref, by which jump sees that the customer has left. The hook
      // runs after an await, so unmount is set by then.
      unmount()
      // Resolves in a later task, when jump has already dealt with the hook's answer.
      setTimeout(resolve)
      return false
    }
  })
  const { unmount } = render(<StartPage />)
  await chosen
  expect(start).not.toHaveBeenCalled()
})
