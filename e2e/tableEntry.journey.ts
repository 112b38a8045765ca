import { test } from 'vitest'
import { phones } from './phone'
import { codeOfTable } from './steps/table'

const restaurant = phones()

test('whoever refuses the position gets to the table once the phone’s settings allow it', async () => {
  const phone = await restaurant.switchOn()
  const { page } = phone
  await page.evaluate(() => window.phone.setLocation(''))
  await page.goto(phone.server.url + codeOfTable('A03'))
  const app = phone.bundle('QV_Mube_Tableorder')
  await app.getByText('打开LBS').tap()
  await page.getByRole('switch').first().tap()
  await page.getByText('完成').tap()
  await app.getByText('请选择用餐人数').waitFor()
})
