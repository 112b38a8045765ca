import type { FrameLocator } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { linkIdOf } from '../backend/testing/linkIdOf'
import { phones } from './phone'
import { cartHolds, cartLine, openCart, sellOut } from './steps/cart'
import { button } from './steps/controls'
import { menuList, openMenu } from './steps/ordering'

const { switchOn } = phones()
const result = (app: FrameLocator, name: string) =>
  app.getByLabel('搜索结果').getByRole('group', { name, exact: true })
const history = (app: FrameLocator) => app.getByRole('group', { name: '历史搜索' })

async function search(app: FrameLocator, word: string) {
  await app.getByLabel('搜索餐品').fill(word)
  await app.getByLabel('搜索餐品').press('Enter')
}

test('a customer searches, adds, searches again and uses the history', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await button(app, '搜索').tap()
  await search(app, '沙拉')
  await result(app, '凯撒沙拉').getByRole('button', { name: '增加' }).tap()
  await cartHolds(app, 1)
  await search(app, '薯 条')
  await result(app, '黄金薯条').waitFor()
  await search(app, '100%')
  await app.getByText(/没有相关商品哦/).waitFor()

  await button(app, '返回').tap()
  await menuList(app).waitFor()
  await cartHolds(app, 1)
  await button(app, '搜索').tap()
  await history(app).getByRole('button', { name: '沙拉' }).tap()
  await result(app, '凯撒沙拉').waitFor()
  expect(await app.getByLabel('搜索餐品').inputValue()).toBe('沙拉')
  await button(app, '清空').tap()
  await history(app).waitFor()
  expect((await history(app).innerText()).split(/\s+/)).toEqual(['历史搜索', '沙拉', '100%', '薯条'])

  await button(app, '删除历史搜索').tap()
  await button(app, '确认').tap()
  await history(app).waitFor({ state: 'detached' })
})

test('a failed search is tried again, and a result says its new price and that it has sold out', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await button(app, '搜索').tap()
  const mend = phone.server.backend.trouble.ask('/menu/search', { dropped: true })
  await search(app, '沙拉')
  await button(app, '重试一下').waitFor()
  mend()
  await button(app, '重试一下').tap()
  const salad = phone.server.backend.model.product(linkIdOf('凯撒沙拉'))!
  salad.price += 300
  onTestFinished(() => void (salad.price -= 300))
  await result(app, '凯撒沙拉').getByRole('button', { name: '增加' }).tap()
  await cartHolds(app, 1)
  await result(app, '凯撒沙拉').getByText('35', { exact: true }).waitFor()

  await search(app, '薯条')
  await result(app, '黄金薯条').getByRole('button', { name: '增加' }).tap()
  await cartHolds(app, 2)
  sellOut(phone, '黄金薯条')
  await openCart(app)
  await cartLine(app, '凯撒沙拉').getByRole('button', { name: '增加' }).tap()
  await button(app, '确认').tap()
  await result(app, '黄金薯条').getByText('补货中').first().waitFor()
})
