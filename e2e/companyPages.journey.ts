/*
 * Goes through the company pages that are opened by a link: the application form, joining and
 * leaving, the card wallet and community addresses. Each test signs a member in and opens its page
 * with `openPage`, acts on the bundle's frame and compares the result with the backend's model or
 * the phone's state. Many requests are made with `lost`, where the backend does its part and the
 * answer does not arrive; the page must still end in the right state.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'

const { switchOn } = phones()

const bundle = 'qv_mube_newinfra'

/** Follows a link into the company pages as somebody who is signed in. */
async function openPage(phone: Phone, name: string, member: string): Promise<FrameLocator> {
  const { page } = phone
  // The calls below go through `window.phone`, which may not be there yet right after the phone is
  // switched on.
  await page.waitForFunction(() => window.phone)
  const url = `qvapplinkurl://t1/${bundle}/@/qv/${name}`
  await page.evaluate(
    async ({ url, member }) => {
      // Signing in is awaited before the link is opened, so the page finds a member from the
      // start.
      await window.phone.signIn(member)
      await window.phone.openLink({ url })
    },
    { url, member },
  )
  return phone.bundle(bundle)
}

/**
 * The keys are the names of the text boxes, and `fillForm` goes through them, so another text
 * field needs no more than an entry here.
 */
const fields = {
  企业名称: '星辰科技有限公司',
  企业简称: '星辰',
  企业地址: '南京西路1266号',
  取餐点: '一楼大堂',
  申请人: '林晓',
  邮箱: 'lin@example.com',
}

async function fillForm(app: FrameLocator) {
  await app.getByRole('button', { name: '企业规模，请选择' }).tap()
  await app.getByRole('radio', { name: '50-200人' }).tap()
  // The list of sizes has to be gone before the next button is tapped, or it could still cover it.
  await app.getByRole('radio', { name: '50-200人' }).waitFor({ state: 'detached' })
  await app.getByRole('button', { name: '所在城市，请选择' }).tap()
  await app.getByRole('button', { name: '杭州', exact: true }).first().tap()
  // The button takes the chosen city into its name, which shows that the choice has arrived.
  await app.getByRole('button', { name: '所在城市，杭州' }).waitFor()
  for (const [name, text] of Object.entries(fields)) await app.getByRole('textbox', { name }).fill(text)
}

test('the form is shared, a colleague opens it and applies once, also when the answer is lost', async () => {
  const phone = await switchOn()
  const { page } = phone
  const { model: chain, trouble } = phone.server.backend
  const member = chain.members.find('13800000001')!
  const app = await openPage(phone, 'enterprise/other/register', member.phone)

  await app.getByRole('button', { name: '不是你负责？转发给行政同事' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '像好友那样打开' }).tap()
  await app.getByRole('heading', { name: '同事邀你一起用企业专送' }).waitFor()
  await app.getByRole('button', { name: '为公司申请开通' }).tap()
  await app.getByRole('button', { name: '提交' }).last().waitFor()
  await atRest(app)

  // The empty form is sent on purpose. The missing name is reported first, and the agreement once
  // the fields are filled.
  await app.getByRole('button', { name: '提交' }).last().tap()
  await app.getByText('请填写企业名称').waitFor()
  await fillForm(app)
  await app.getByRole('button', { name: '提交' }).last().tap()
  await app.getByText('请勾选同意《企业专送用户服务协议》').waitFor()
  await app.getByRole('checkbox').tap()

  // A double tap and a lost answer together: either could send the application a second time.
  trouble.ask('/register/submit', { lost: true, times: 1 })
  await app.getByRole('button', { name: '提交' }).last().dblclick()
  await app.getByRole('heading', { name: '申请已提交' }).waitFor()
  // The city was tapped by its name, 杭州, but the application holds its code.
  expect(chain.companies.applications.get(member)?.form).toMatchObject({
    enterpriseName: '星辰科技有限公司',
    gbCityCode: '330100',
  })
})

test('an employee finds the branch in another city, joins it, and leaves it again', async () => {
  const phone = await switchOn()
  const { model, trouble } = phone.server.backend
  const { companies, members } = model
  const member = members.find('13800000001')!
  const app = await openPage(phone, 'enterprise/other/company', member.phone)

  await app.getByText('请输入您企业的名字进行查询').waitFor()
  await app.getByRole('textbox', { name: '企业名称' }).fill('云谷')
  await app.getByText('您的企业在当前城市尚未开通企业专送服务').waitFor()
  // The first search is bound to the current city and finds nothing; this one goes through the
  // whole country and brings up 金陵云谷.
  await app.getByRole('button', { name: '全国搜索' }).tap()
  await app.getByRole('button', { name: /金陵云谷/ }).waitFor()

  await app.getByRole('textbox', { name: '企业名称' }).fill('云帆')
  await app.getByRole('button', { name: /^云帆科技有限公司/ }).tap()
  await app.getByRole('button', { name: '云帆科技（徐汇）研发中心' }).tap()
  // Joining takes place though its answer never comes.
  trouble.ask('/user/bind', { lost: true, times: 1 })
  await app.getByRole('button', { name: '确认绑定' }).tap()
  await app.getByRole('heading', { name: '绑定成功' }).waitFor()
  // The code is that of the branch that was tapped, not of the company it was found under.
  expect(companies.companyOf(member)?.code).toBe('ENT10003')

  // The link is opened a second time while the earlier page may still be there, hence the last
  // button with this name.
  const again = await openPage(phone, 'enterprise/other/company', member.phone)
  trouble.ask('/user/unbind', { lost: true, times: 1 })
  await again.getByRole('button', { name: '解除绑定' }).last().tap()
  await again.getByRole('dialog').getByRole('button', { name: '解除绑定' }).tap()
  await again.getByText('已解除绑定', { exact: true }).waitFor()
  expect(companies.companyOf(member)).toBeUndefined()
})

test('a code fills the bright screen of the wallet, which is as dark as before afterwards', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = await openPage(phone, 'enterpriseCardBag/index?shopCode=SHA001&token=secret', '13800000006')
  // Differs from the 1 that the large code sets, so that going back to the old brightness can be
  // told apart.
  await page.evaluate(() => window.phone.brightness.set(0.4))
  await app.getByRole('tab', { name: '餐厅' }).tap()
  await app.getByRole('button', { name: '去使用到店满60减12元券' }).tap()
  await app.getByRole('dialog').getByRole('button', { name: '出示券码' }).tap()
  await app.getByRole('heading', { name: '到店满60减12元券' }).waitFor()
  await atRest(app)

  await app.getByRole('button', { name: '出示券码' }).last().tap()
  await app.getByRole('dialog', { name: '券码大图' }).waitFor()
  const brightness = () => page.evaluate(() => window.phone.brightness.get())
  // The brightness need not change in the same moment as the dialog appears, so it is asked for
  // until it fits.
  await expect.poll(brightness).toBe(1)
  await page.evaluate(() => window.phone.takeScreenshot())
  await app.getByText('券码仅限本人使用，请勿转发截图').waitFor()
  await app.getByRole('button', { name: '关闭大图' }).tap()
  await expect.poll(brightness).toBe(0.4)
})

test('a neighbour gives an address another restaurant, and adds, chooses and deletes one, whatever answer is lost', async () => {
  const phone = await switchOn()
  const { model, trouble } = phone.server.backend
  const { companies, members } = model
  const member = members.find('13800000004')!
  const app = await openPage(phone, 'enterprise/other/communityAddress', member.phone)
  // A function, so that each comparison reads the addresses as they are at that moment.
  const saved = () => companies.addressesInCommunity(member)

  await app.getByRole('button', { name: '编辑陆家嘴滨江花园' }).tap()
  await app.getByRole('button', { name: '离地址最近的餐厅' }).tap()
  await app.getByText('陆家嘴餐厅', { exact: true }).first().tap()
  await app.getByRole('button', { name: '选择这家餐厅' }).tap()
  await app.getByRole('button', { name: '陆家嘴餐厅', exact: true }).waitFor()
  await app.getByRole('textbox', { name: '门牌号' }).fill('8号楼')
  trouble.ask('/address/saveTrial', { lost: true, times: 1 })
  await app.getByRole('button', { name: '保存地址' }).tap()
  await app.getByRole('button', { name: '更换餐厅，陆家嘴餐厅' }).waitFor()
  // An array is matched with its length, so this also shows that the lost answer has not led to a
  // second address.
  expect(saved()).toMatchObject([{ storeName: '陆家嘴餐厅', supplementalAddress: '8号楼' }])

  await atRest(app)
  await app.getByRole('button', { name: '更换餐厅，陆家嘴餐厅' }).tap()
  await app.getByRole('dialog', { name: '更换餐厅' }).getByRole('button', { name: '人民广场餐厅' }).tap()
  await app.getByRole('button', { name: '更换餐厅，人民广场餐厅' }).waitFor()
  expect(saved()[0].storeName).toBe('人民广场餐厅')

  await atRest(app)
  await app.getByRole('button', { name: '新增地址' }).tap()
  await app.getByRole('textbox', { name: '联系人' }).fill('周小满')
  await app.getByRole('textbox', { name: '手机号' }).fill(member.phone)
  await app.getByRole('button', { name: '点击选择收货地址' }).tap()
  await app.getByRole('textbox', { name: '搜索地址' }).fill('豫园')
  await app.getByRole('button', { name: /^豫园/ }).first().tap()
  await app.getByRole('button', { name: '调整位置' }).waitFor()
  trouble.ask('/address/saveTrial', { lost: true, times: 1 })
  await app.getByRole('button', { name: '保存地址' }).tap()
  // Tells the two states of one row apart: unchecked after adding, checked once it is the default.
  const row = (checked: boolean) => app.getByRole('radio', { name: /^豫园/, checked })
  await row(false).waitFor()
  expect(saved()).toHaveLength(2)

  await atRest(app)
  trouble.ask('/address/saveDefault', { lost: true, times: 1 })
  await row(false).tap()
  await row(true).waitFor()
  // `Number` lets a true, a 1 or a "1" pass alike.
  expect(Number(saved()[1].isDefault)).toBe(1)

  await atRest(app)
  trouble.ask('/address/deleteTrial', { lost: true, times: 1 })
  await app.getByRole('button', { name: /^删除豫园/ }).tap()
  await app.getByRole('dialog').getByRole('button', { name: '删除', exact: true }).tap()
  // Waits for the checked row to go, as the address was made the default before it was deleted.
  await row(true).waitFor({ state: 'detached' })
  expect(saved()).toHaveLength(1)
})

test('an address in the community is saved on a form that a link opens before all else', async () => {
  const phone = await switchOn()
  const { companies, members } = phone.server.backend.model
  const form = 'address/pages/edit?add=true&pageType=bulkDelivery'
  const app = await openPage(phone, form, '13800000004')
  await app.getByRole('textbox', { name: '联系人' }).fill('周小满')
  await app.getByRole('textbox', { name: '手机号' }).fill('13800000004')
  await app.getByRole('button', { name: '点击选择收货地址' }).tap()
  await app.getByRole('textbox', { name: '搜索地址' }).fill('豫园')
  await app.getByRole('button', { name: /^豫园/ }).first().tap()
  await app.getByRole('button', { name: '保存地址' }).tap()
  // No text on the screen is awaited after saving, so the model is asked repeatedly until the
  // address has arrived.
  await expect
    .poll(() => companies.addressesInCommunity(members.find('13800000004')!).map(({ name }) => name))
    .toContain('周小满')
})
