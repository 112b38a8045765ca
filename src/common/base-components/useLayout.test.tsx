/*
 * Runs `useLayout` against a view whose size the test dictates.
 */
import { render, renderHook } from '@testing-library/react'
import { View } from 'react-native'
import { expect, test, vi } from 'vitest'
import { useLayout } from './useLayout'

test('a view is measured once it has a size, which it need not get', async () => {
  const { ref, getLayout } = renderHook(useLayout).result.current
  render(<View ref={ref} />)
  const size = vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect())
  // Two retries make three measurements, all of them empty, before it fails.
  await expect(getLayout({ retryCount: 2, retryInterval: 1 })).rejects.toThrow()
  const layout = getLayout({ retryInterval: 1 })
  // The call above has already measured once without success, so a retry finds this size.
  size.mockReturnValue(new DOMRect(0, 0, 120, 40))
  expect(await layout).toMatchObject({ width: 120, height: 40 })
})
