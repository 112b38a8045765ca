import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test } from 'vitest'
import { PhoneInput } from './PhoneInput'

afterEach(cleanup)

let phone: string
function Form({ given }: { given: string }) {
  const [value, setValue] = useState(given)
  phone = value
  return <PhoneInput aria-label="手机号" value={value} onChangeText={setValue} />
}

// "|" is the caret.
test.each([
  ['', '138 0000 0001|', '13800000001', '138 0000 0001|'],
  ['', '+86 138-0000-0001|', '13800000001', '138 0000 0001|'],
  ['', '+8|', '+8', '+8|'],
  ['+8', '+86|', '', '|'],
  ['', ' 0086138 0000 0001|', '13800000001', '138 0000 0001|'],
  ['', '+1 312 555 0123|', '+13125550123', '+13 1255 50123|'],
  ['13', '1a|3', '13', '1|3'],
  ['13800000001', '138 0000 00012|', '13800000001', '138 0000 0001|'],
  ['13800000001', '138 000| 0001', '1380000001', '138 000|0 001'],
  ['1380000001', '138 0007|0 001', '13800070001', '138 0007| 0001'],
  ['13800000001', '138 00007| 0001', '13800000001', '138 0000| 0001'],
  ['13800000001', '138 0000|0001', '13800000001', '138 0000| 0001'],
])('in %j, %j is %j and shown as %j', (given, typed, told, shown) => {
  render(<Form given={given} />)
  const field = screen.getByRole<HTMLInputElement>('textbox')
  const caret = typed.indexOf('|')
  fireEvent.input(field, { target: { value: typed.replace('|', ''), selectionStart: caret } })
  expect(phone).toBe(told)
  expect(`${field.value.slice(0, field.selectionStart!)}|${field.value.slice(field.selectionStart!)}`).toBe(
    shown,
  )
})
