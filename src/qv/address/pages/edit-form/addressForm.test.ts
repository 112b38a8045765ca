import { expect, test } from 'vitest'
import { formOf, validate } from './addressForm'

test.each([
  ['', '', '', 'validShowMainAddress'],
  ['新天地', ' ', '', 'validShowName'],
  ['新天地', '林晓', '12800000001', 'validShowPhone'],
  ['新天地', '林晓', '1a800000001', 'validShowPhone'],
  ['新天地', '林晓', '13800000001', ''],
])('what is missing first of %j, %j, %j', (mainAddress, name, phone, validKey) => {
  expect(validate({ mainAddress, name, phone }).validKey).toBe(validKey)
})

test('a link fills the form of a saved address only', () => {
  const params = { id: '7', gender: 'abc', mainAddress: '100%大厦', tag: '%E5%AE%B6', phone: ' 138 ' }
  expect(formOf(params)).toMatchObject({
    id: '7',
    gender: 0,
    mainAddress: '100%大厦',
    label: '家',
    phone: '138',
  })
  expect(formOf({ ...params, add: 'true' })).toMatchObject({ id: undefined, mainAddress: '' })
})
