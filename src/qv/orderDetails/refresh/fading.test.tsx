import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { DataContext } from './contexts'
import { dataHelperCreator } from './dataHelper'
import { AniText } from './fading'

afterEach(cleanup)

test('one title takes the place of the other as the page scrolls', async () => {
  const offset = dataHelperCreator<number | undefined>(0)
  render(
    <DataContext value={offset}>
      <AniText txt="订单" startTop={150} endTop={0} />
      <AniText txt="制作中" startTop={150} endTop={300} />
    </DataContext>,
  )
  async function shownAt(top: number) {
    await act(async () => offset.set(top))
    return ['订单', '制作中'].map((title) => screen.getByText(title).style.opacity)
  }
  expect(await shownAt(0)).toEqual(['1', '0'])
  expect(await shownAt(75)).toEqual(['0.5', '0'])
  expect(await shownAt(225)).toEqual(['0', '0.5'])
  expect(await shownAt(900)).toEqual(['0', '1'])
})
