import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { expect, test } from 'vitest'
import { BasePopPage } from './BasePopPage'
import { basePop } from './basePop'

class CampaignPage extends BasePopPage {
  override render() {
    return <Text>活动</Text>
  }
}

test('popups are drawn above the page in the order of opening, and go by name', () => {
  let page: CampaignPage | null = null
  const { unmount } = render(<CampaignPage ref={(instance) => void (instance && (page = instance))} />)
  const { storeInstance, findGloablePopByName } = page as unknown as CampaignPage
  const find = findGloablePopByName.bind(page as unknown as CampaignPage)
  const { show, hide, hideAll } = basePop.actions
  const open = (name: string) =>
    act(() => void storeInstance.dispatch(show({ name, component: <Text>{`弹窗${name}`}</Text> })))
  const shown = () => screen.queryAllByText(/弹窗/).map((element) => element.textContent)

  open('a')
  open('b')
  const first = find('a')?.id
  open('a')
  expect(shown()).toEqual(['弹窗b', '弹窗a'])
  expect(find('a')?.id).not.toBe(first)

  act(() => void storeInstance.dispatch(hide('b')))
  expect(shown()).toEqual(['弹窗a'])
  act(() => void storeInstance.dispatch(hideAll()))
  expect(find('a')).toBeUndefined()
  expect(screen.getByText('活动')).toBeTruthy()

  unmount()
  storeInstance.dispatch(show({ name: 'late', component: null }))
  expect(find('late')).toBeUndefined()
})
