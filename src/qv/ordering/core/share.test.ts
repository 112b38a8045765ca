/*
 * Decorates plain objects and a class, then looks at the record their share handler returns. A spy
 * on DataControl decides whether the order is a company's.
 */
import { expect, test, vi } from 'vitest'
import { DataControl } from './DataControl'
import { shareDecorator } from './share'

const cmsData = { communityShareTitle: '社区', enterpriseShareTitle: '企业' }

function shared(type: string, isEnterprise: boolean, isCommunity = false) {
  // The spy must be set before decorating, because shareDecorator asks isEnterprise at once and
  // buildShareRecord asks again when sharing.
  vi.spyOn(DataControl, 'isEnterprise').mockReturnValue(isEnterprise)
  const page: { onShareAppMessage?(props: object): unknown } = shareDecorator({ path: 'page' }, type)({})
  return page.onShareAppMessage?.({ isCommunity, cmsData })
}

test('the menu is shared by a path that opens it again, but not that of a company', () => {
  expect(shared('menu', false)).toMatchObject({
    path: expect.stringContaining('start/index?pageName=page&isFromShare=true&label='),
  })
  // The page comes back undecorated, so there is no handler to call.
  expect(shared('menu', true)).toBeUndefined()
})

test.each([
  [true, '社区', /&enterpriseType=community$/],
  [false, '企业', /&enterpriseType=enterprise$/],
])('a portal is shared only by a company; of a community: %s', (isCommunity, title, path) => {
  expect(shared('portal', true, isCommunity)).toMatchObject({ title, path: expect.stringMatching(path) })
  // Here the handler exists, but buildShareRecord returns nothing for a portal that is not a
  // company's.
  expect(shared('portal', false, isCommunity)).toBeUndefined()
})

test('a page that is a class shares by its own properties', () => {
  vi.spyOn(DataControl, 'isEnterprise').mockReturnValue(true)
  class Portal {
    props = { cmsData }
    /**
     * With declare the class gets no field of this name, which could hide the handler on the
     * prototype.
     */
    declare onShareAppMessage: (event: object) => unknown
  }
  const Shared = shareDecorator({ path: 'page' }, 'portal')(Portal)
  expect(new Shared().onShareAppMessage({ from: 'menu' })).toMatchObject({ title: '企业' })
})
