/*
 * Mounts the view against a fake server and checks what reaches the parent and the log once the
 * answer has come.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { trackingService } from '@/common/base-core/hostServices'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { AbTestView } from './AbTestView'

env.init(null, { brand: 'qv', envName: 'uat' })
afterEach(cleanup)

test('tells its parent the version, and the log that it was shown', async () => {
  const experiment = { version: '2', abTestId: 'id', bigData: 'label' }
  fakeServer(() => ({ data: { abTest: { group: { name: experiment } } } }))
  const onGetAbVersion = vi.fn()
  const view = (listener: () => void) => (
    <AbTestView compoentName="group" functionName="name" onGetAbVersion={listener}>
      <Text>内容</Text>
    </AbTestView>
  )
  // The parent is drawn anew before the answer is there.
  render(view(vi.fn())).rerender(view(onGetAbVersion))
  // The children are found before anything is awaited: the content does not wait for the version.
  screen.getByText('内容')
  // Only the second listener is checked, because the answer has to go to the function of the
  // latest drawing, and drawing anew must not ask or report a second time.
  await vi.waitFor(() => expect(onGetAbVersion).toHaveBeenCalledExactlyOnceWith('2', experiment))
  expect(trackingService?.log).toHaveBeenCalledExactlyOnceWith(400, {
    id: 'id',
    positionId: 'name',
    abVersion: 'label',
  })
})
