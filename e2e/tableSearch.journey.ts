/*
 * Looks for dishes by word at table A03 and adds them from the results, from a dish's own sheet
 * and from the suggestions under a dish. The app is driven by taps, and the cart is read from the
 * backend's model, where each line appears as name×quantity. One journey also covers an empty
 * search, an answer that is lost, and the earlier words that are kept.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'
import { codeOfTable, plusOf, sitDown } from './steps/table'

const restaurant = phones()

async function atTheTable() {
  const phone = await restaurant.switchOn({}, codeOfTable('A03'))
  const app = await sitDown(phone)
  const { tables, stores } = phone.server.backend.model
  // Called afresh by each poll. Two salads in one line give 凯撒沙拉×2, while lines made differently
  // stay apart.
  const dishes = () =>
    tables.at(stores[0], 'A03')!.cart.lines.map(({ made, quantity }) => `${made.product.name}×${quantity}`)
  return { phone, app, dishes }
}

test('a dish is found by a word and added; the word is kept until the diner deletes it', async () => {
  const { phone, app, dishes } = await atTheTable()
  await app.getByRole('button', { name: '搜索' }).first().tap()
  const field = app.getByRole('textbox', { name: '搜索餐品' })
  const search = app.getByText('搜索', { exact: true }).last()
  await search.tap()
  await app.getByText('请输入想要搜索的餐品哦', { exact: true }).waitFor()

  await field.fill('鱿鱼')
  await search.tap()
  const results = app.getByLabel('搜索结果')
  const found = results.getByRole('group', { name: '黄金鱿鱼圈' })
  await found.getByRole('button', { name: '增加' }).tap()
  // The count beside the dish shows that the first one has arrived before the second is added from
  // its sheet.
  await found.getByText('1', { exact: true }).waitFor()
  await found.getByRole('button', { name: '查看黄金鱿鱼圈' }).tap()
  await app.getByRole('button', { name: /加入购物车/ }).tap()
  // One from the results and one from the sheet end in a single line of 2.
  await expect.poll(dishes).toEqual(['黄金鱿鱼圈×2'])

  // One search loses its answer; the retry is answered and can report that nothing was found.
  phone.server.backend.trouble.ask('search', { lost: true, times: 1 })
  await field.fill('没有这道菜')
  await search.tap()
  await app.getByRole('button', { name: '重试一下' }).tap()
  await app.getByText(/没有相关餐品/).waitFor()

  await app.getByRole('button', { name: '返回' }).last().tap()
  const earlier = app.getByRole('group', { name: '历史搜索' })
  await earlier.getByText('鱿鱼', { exact: true }).tap()
  // A locator is resolved at each use, so the one made for the first search also fits the results
  // of the repeated one.
  await found.waitFor()
  await app.getByRole('button', { name: '返回' }).last().tap()
  await earlier.getByRole('button', { name: '删除历史搜索' }).tap()
  await app.getByText('确认', { exact: true }).tap()
  await earlier.waitFor({ state: 'detached' })
})

test('under a dish that was looked at and added, what goes with it is offered', async () => {
  const { app, dishes } = await atTheTable()
  await app.getByText('沙拉', { exact: true }).first().tap()
  await app.getByRole('button', { name: '查看凯撒沙拉' }).tap()
  await app.getByRole('button', { name: /加入购物车/ }).tap()
  const offered = app.getByRole('list', { name: '顺手带一件' }).getByRole('listitem')
  await offered.first().getByRole('button', { name: '增加' }).tap()
  await expect.poll(() => dishes().length).toBe(2)
  await plusOf(app, '凯撒沙拉').tap()
  // The salad was added first and keeps the first place, so the plus must raise that line and not
  // open a third.
  await expect.poll(() => dishes()[0]).toBe('凯撒沙拉×2')
})
