/*
 * Checks which options pass a tap on to onClick, and how titleRows breaks and cuts a title.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { QVSelector } from './QVSelector'
import type { SelectorProps } from './selectorProps'
import { titleRows } from './titleRows'

// The layouts ask for the primary colour while they render, so a fixed one spares the test any
// theme setup.
vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
afterEach(cleanup)

// In the last row the count layout has no Pressable around it, so a tap on its title goes nowhere.
test.each<[string, SelectorProps, number]>([
  ['an option in stock', {}, 1],
  ['a sold-out one', { soldout: true }, 0],
  ['a sold-out one that offers a reminder', { soldout: true, allowSoldOutClick: true }, 1],
  ['a disabled one', { soldout: true, allowSoldOutClick: true, disabled: true }, 0],
  ['one that only its stepper changes', { type: 'count' }, 0],
])('a tap on %s', (_case, props, taps) => {
  const onClick = vi.fn()
  render(<QVSelector title="芝心" onClick={onClick} {...props} />)
  fireEvent.click(screen.getByText('芝心'))
  expect(onClick).toHaveBeenCalledTimes(taps)
})

// An icon leaves room for five characters on the second row. "ghijk" just fits, while "ghijkl" is
// cut to four and dots. A full first row alone gets an empty second one to carry the icon.
test.each([
  ['abcdefghijkl', false, ['abcdef', 'ghijkl']],
  ['abcdefghijklm', false, ['abcdef', 'ghijk...']],
  ['abc', true, ['abc']],
  ['abcdef', true, ['abcdef', '']],
  ['abcdefghijk', true, ['abcdef', 'ghijk']],
  ['abcdefghijkl', true, ['abcdef', 'ghij...']],
  ['ab cd ef', false, ['ab', 'cd...']],
  ['abcdefgh ij', false, ['abcdef', 'gh...']],
])('the title "%s", with an icon: %s', (title, hasIcon, rows) => {
  expect(titleRows(title, hasIcon)).toEqual(rows)
})
