import { completeProducts } from '@table/menu/completeProducts'
import { expect, test } from 'vitest'
import { createBackend } from '../../server'
import { productRecords } from './menuItems'
import { menuReply } from './menuReply'

test('the phone makes whole records of the short ones in the menu', () => {
  const { model: chain } = createBackend({ now: () => new Date('2026-06-10T12:00:00').getTime() })
  const [store] = chain.stores
  const sent = <Data>(data: Data): Data => JSON.parse(JSON.stringify(data))
  const menu = sent(menuReply({ chain, store }))
  completeProducts(menu)
  const told = [...Object.keys(menu.menus), ...Object.keys(menu.productGroup)]
  const products = chain.menu(store).products.filter(({ linkId }) => told.includes(linkId))
  const { menus, productGroup } = sent(productRecords({ chain, store }, products))
  expect(products.length).toBeGreaterThan(100)
  expect(menu.menus).toMatchObject(menus)
  expect(menu.productGroup).toMatchObject(productGroup)
})
