import { BarcodeFormat, BitArray, DecodeHintType, MultiFormatOneDReader } from '@zxing/library'
import { expect, test } from 'vitest'
import { type BarcodeType, encode } from './barcode'

function read(format: BarcodeFormat, digit: string): string {
  const row = new BitArray(digit.length)
  for (const [index, module] of [...digit].entries()) if (module === '1') row.set(index)
  const hints = new Map([[DecodeHintType.POSSIBLE_FORMATS, [format]]])
  return new MultiFormatOneDReader(hints).decodeRow(0, row, hints).getText()
}

test.each<[BarcodeType, BarcodeFormat, value: string, hri: string]>([
  ['code128', BarcodeFormat.CODE_128, 'QV 202612261234567890', 'QV 202612261234567890'],
  ['code39', BarcodeFormat.CODE_39, 'AB12', 'AB12'],
  ['code93', BarcodeFormat.CODE_93, 'AB12', 'AB12'],
  ['int25', BarcodeFormat.ITF, '12345', '123457'],
  ['ean8', BarcodeFormat.EAN_8, '1234567', '12345670'],
  ['ean13', BarcodeFormat.EAN_13, '690123456789', '6901234567892'],
  ['upc', BarcodeFormat.UPC_A, '12345678901', '123456789012'],
])('a reader reads the %s symbol', (type, format, value, hri) => {
  const symbol = encode(value, type)
  expect(symbol.hri).toBe(hri)
  expect(read(format, symbol.digit)).toBe(hri)
})

test('a value that the type cannot hold gives a symbol without bars', () => {
  expect(encode('12', 'ean13').digit).toBe('0'.repeat(20))
})

test('without quiet zones the symbol starts and ends with a bar', () => {
  expect(encode('123456', 'code128', { addQuietZone: false }).digit).toMatch(/^1[01]+1$/)
})
