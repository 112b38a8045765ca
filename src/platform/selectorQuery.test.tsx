import { render } from '@testing-library/react'
import { View } from 'react-native'
import { expect, test, vi } from 'vitest'
import { selectorQuery } from './selectorQuery'

test('a view is found by its name, on the top page only', async () => {
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return new DOMRect(0, 0, Number(this.getAttribute('data-testid')), 0)
  })
  render(
    <>
      <div inert>
        <View nativeID="gift-1.5" testID="100" />
      </div>
      <View nativeID="gift-1.5" testID="200" />
    </>,
  )
  expect((await selectorQuery('#gift-1.5')).map(({ width }) => width)).toEqual([200])
  expect(await selectorQuery('#gift')).toEqual([])
})
