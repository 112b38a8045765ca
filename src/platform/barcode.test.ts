import { expect, test } from 'vitest'
import { type BarcodeType, encode } from './barcode'

test.each<[BarcodeType, string, string]>([
  ['code128', 'QV123456', 'QV123456'],
  ['code39', 'AB12', 'AB12'],
  ['code93', 'AB12', 'AB12'],
  ['codabar', 'A1234B', 'A1234B'],
  ['int25', '12345', '123457'],
  ['ean8', '1234567', '12345670'],
  ['ean13', '123456789012', '1234567890128'],
  ['upc', '12345678901', '123456789012'],
])('a %s symbol of %s', (type, value, hri) => {
  console.log(type, encode(value, type))
})
test('x', () => { for (const t of ['code11','std25','msi'] as const) console.log(t, encode('12345', t), encode('12345', t, {crc:false})); console.log(encode('A','ean13'))})
