import { expect, test, vi } from 'vitest'
import { withCallbacks } from './callbacks'

test.each([
  ['work that succeeds', async () => 5, ['success 5', 'complete 5']],
  [
    'work that fails',
    () => {
      throw 'broken'
    },
    ['fail broken', 'complete broken'],
  ],
])('%s is told before the promise settles', async (_case, work, told) => {
  const heard: string[] = []
  const hear = (name: string) => (outcome: unknown) => void heard.push(`${name} ${outcome}`)
  const outcome = withCallbacks<number>(
    { success: hear('success'), fail: hear('fail'), complete: hear('complete') },
    work,
  )
  await outcome.catch(() => undefined)
  expect(heard).toEqual(told)
})

test('a callback that breaks does not turn the work into a failure', async () => {
  const fail = vi.fn()
  const unheard = new Promise((resolve) => process.once('unhandledRejection', resolve))
  const success = () => {
    throw new Error('mistake in a screen')
  }
  withCallbacks({ success, fail }, () => 1).catch(() => undefined)
  expect(await unheard).toMatchObject({ message: 'mistake in a screen' })
  expect(fail).not.toHaveBeenCalled()
})

test('a mistake in handling a failure does not go unnoticed', async () => {
  const unheard = new Promise((resolve) => process.once('unhandledRejection', resolve))
  const fail = () => {
    throw new Error('mistake in a screen')
  }
  withCallbacks({ fail }, () => Promise.reject(new Error('broken')))
  expect(await unheard).toMatchObject({ message: 'mistake in a screen' })
})
