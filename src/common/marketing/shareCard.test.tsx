import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useShareApp } from './useShareApp'

const activityInfo = {
  pageData: {
    shareObj: { shareTitle: '披萨节', shareDesc: '买一赠一', shareImg: 'a.png' },
    newShareObj: { miniParamConfig: { shareTitle: '', shareDescription: '快来', shareImage: 'b.png' } },
  },
}

test.each([
  ['the page’s menu', {}, ''],
  ['a call for help', { from: 'button', target: { dataset: { name: 'helpShare', id: 88 } } }, '&helpId=88'],
])('the card of %s leads back to the campaign', (_case, event, more) => {
  const options = { pageName: '@/qv/vote/home', params: { cid: 'a&b' }, activityInfo }
  const { result } = renderHook(() => useShareApp(options))
  expect(result.current.onShareAppMessage(event)).toMatchObject({
    title: '披萨节',
    desc: '快来',
    imageUrl: 'b.png',
    path: `packages/mube-oru-common/start/index?pageName=@/qv/vote/home&cid=a%26b&channel=share${more}`,
  })
})
