import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { showToast } from '@/platform/feedback'
import { QVSearchInput } from './QVSearchInput'

vi.mock('@/platform/feedback', () => ({ showToast: vi.fn() }))
afterEach(cleanup)

const field = () => screen.getByRole('textbox') as HTMLInputElement
const tap = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

test('the word that the page searches for wins over what is typed, without its spaces', () => {
  const onSearchClick = vi.fn()
  render(<QVSearchInput initValue=" 榴莲 比萨 " onSearchClick={onSearchClick} />)
  fireEvent.change(field(), { target: { value: '牛排' } })
  tap('搜索')
  expect(onSearchClick).toHaveBeenCalledWith('榴莲比萨')
})

test('nothing but spaces is no search', () => {
  const onSearchClick = vi.fn()
  render(<QVSearchInput onSearchClick={onSearchClick} />)
  fireEvent.change(field(), { target: { value: '  ' } })
  tap('搜索')
  expect(onSearchClick).not.toHaveBeenCalled()
  expect(showToast).toHaveBeenCalledWith({ title: '请输入想要搜索的餐品哦～', icon: 'none' })
})

test('clearing tells both handlers, in order, and empties the field', () => {
  const told: unknown[] = []
  render(<QVSearchInput onClearClick={() => told.push('clear')} onSearchInput={(text) => told.push(text)} />)
  fireEvent.change(field(), { target: { value: '牛排' } })
  tap('清空')
  expect(told).toEqual(['牛排', 'clear', ''])
  expect(field().value).toBe('')
})
