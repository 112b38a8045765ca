import { render, renderHook, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { holdMotion } from '@/platform/testing/heldMotion'
import { AnimatedView, useAnimationValue } from './AnimatedView'

test('a view that comes in the middle of a motion, or anew, looks as the motion has left it', async () => {
  const endMotion = holdMotion()
  const [animation, animateTo] = renderHook(() => useAnimationValue({ translateX: 0 })).result.current
  const row = (key: string) => <AnimatedView key={key} testID="row" animation={animation} />
  const place = () => screen.getByTestId('row').style.transform
  animateTo({ translateX: -80 })
  const { rerender } = render(row('first'))
  expect(place()).toBe('translate(-80px, 0px) scale(1)')

  const ended = vi.fn()
  animateTo({ scale: 1.5 }, 300, 'ease', ended)
  expect(ended).not.toHaveBeenCalled()
  await endMotion()
  expect(ended).toHaveBeenCalledOnce()
  rerender(row('second'))
  expect(place()).toBe('translate(-80px, 0px) scale(1.5)')
})
