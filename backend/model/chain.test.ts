import { expect, test } from 'vitest'
import { Chain } from './chain'
import { largeMenu, standardMenu } from './products'

const chain = new Chain(Date.now)

test.each([
  ['standard', standardMenu, 156],
  ['large', largeMenu, 1000],
])('the %s menu holds together', (_name, { classes, products }, count) => {
  expect(new Set(products.map(({ linkId }) => linkId)).size).toBe(count)
  const filled = new Set(products.map(({ classId }) => classId))
  expect(classes.map(({ id }) => id)).toEqual([...filled])
  for (const { rounds, price, formerPrice = price + 1 } of products) {
    expect(Number.isInteger(price) && price > 0 && price < formerPrice).toBe(true)
    for (const { classId } of rounds) expect(filled).toContain(classId)
  }
})

test('every store lies in its city and lacks only what its menu has', () => {
  for (const store of chain.stores) {
    const city = chain.cities.find(({ gbCode }) => gbCode === store.gbCityCode)!
    expect(Math.hypot(store.latitude - city.latitude, store.longitude - city.longitude)).toBeLessThan(0.3)
    const offered = chain.menu(store).products.map(({ linkId }) => linkId)
    expect(offered).toEqual(expect.arrayContaining([...store.soldOut]))
  }
  const served = new Set(chain.stores.map(({ gbCityCode }) => gbCityCode))
  expect(chain.cities.filter(({ gbCode }) => !served.has(gbCode)).map(({ name }) => name)).toEqual(['三亚'])
  expect(new Set(chain.stores.map(({ state }) => state))).toEqual(new Set(['open', 'closed', 'bookingOnly']))
})

test('two chains share nothing that changes', () => {
  const other = new Chain(Date.now)
  chain.stores[0].soldOut.add('all')
  chain.members.find('13800000001')!.favouriteStores.push('all')
  expect(other.stores[0].soldOut).not.toContain('all')
  expect(other.members.find('13800000001')!.favouriteStores).not.toContain('all')
})
