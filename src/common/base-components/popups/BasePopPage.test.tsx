/*
 * Opens and closes popups through a page's store, and checks what is drawn and what can be found
 * by name. One test dispatches on the page's `storeInstance` from outside, the other from a
 * component within the page.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { Text } from 'react-native'
import { expect, test } from 'vitest'
import { usePageStore } from '@/common/base-core/pageStore/pageStore'
import { BasePopPage } from './BasePopPage'
import { basePop } from './basePop'

function RulesLink() {
  const { dispatch } = usePageStore()
  const rules = basePop.actions.show({ name: 'rules', component: <Text>每人限领一次</Text> })
  return <Text onPress={() => dispatch(rules)}>活动规则</Text>
}

class CampaignPage extends BasePopPage {
  override render() {
    return <RulesLink />
  }
}

test('popups are drawn above the page in the order of opening, and go by name', () => {
  const ref = createRef<CampaignPage>()
  const { unmount } = render(<CampaignPage ref={ref} />)
  const page = ref.current!
  const { storeInstance } = page
  const find = (name: string) => page.findGloablePopByName(name)
  const { show, hide, hideAll } = basePop.actions
  // The dispatch happens outside a React event, so `act` lets the drawing finish before the next
  // check.
  const open = (name: string) =>
    act(() => void storeInstance.dispatch(show({ name, component: <Text>{`弹窗${name}`}</Text> })))
  const shown = () => screen.queryAllByText(/弹窗/).map((element) => element.textContent)

  open('a')
  open('b')
  const first = find('a')?.id
  // Opening `a` a second time leaves one `a`, not two: it moves from before `b` to after it and
  // gets a new id.
  open('a')
  expect(shown()).toEqual(['弹窗b', '弹窗a'])
  expect(find('a')?.id).not.toBe(first)

  act(() => void storeInstance.dispatch(hide('b')))
  expect(shown()).toEqual(['弹窗a'])
  act(() => void storeInstance.dispatch(hideAll()))
  expect(find('a')).toBeUndefined()
  expect(screen.getByText('活动规则')).toBeTruthy()

  // Once the page is gone, a dispatch must neither throw nor add a popup.
  unmount()
  storeInstance.dispatch(show({ name: 'late', component: null }))
  expect(find('late')).toBeUndefined()
})

test('a component deep in the page opens a popup without knowing its page', () => {
  render(<CampaignPage />)
  fireEvent.click(screen.getByText('活动规则'))
  expect(screen.getByText('每人限领一次')).toBeTruthy()
})
