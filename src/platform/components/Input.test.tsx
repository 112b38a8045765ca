import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { Input } from './Input'

afterEach(cleanup)

const field = () => screen.getByRole<HTMLInputElement>('textbox', { name: '学号' })

test('a field shows what is typed, what its handler makes of that, and a new value', () => {
  const draw = (value: string) => (
    <Input
      placeholder="学号"
      value={value}
      onInput={({ detail }) => (detail.value.includes(' ') ? detail.value.trim() : undefined)}
    />
  )
  const { rerender } = render(draw('20'))
  fireEvent.change(field(), { target: { value: '202' } })
  expect(field().value).toBe('202')
  fireEvent.change(field(), { target: { value: '2026 ' } })
  expect(field().value).toBe('2026')
  rerender(draw(''))
  expect(field().value).toBe('')
})
