import { expect, test } from 'vitest'
import { desDecrypt, desEncrypt } from './cipher'
import { hex_hmac_md5, md5 } from './crypto'

// RFC 1321, appendix A.5; the last one is not in it and was made with another implementation.
test.each([
  ['', 'd41d8cd98f00b204e9800998ecf8427e'],
  ['abc', '900150983cd24fb0d6963f7d28e17f72'],
  ['message digest', 'f96b697d7cb7938d525a2f31aaf161d0'],
  ['1234567890'.repeat(8), '57edf4a22be3c955ac49da2e2107b67a'],
  ['中文', 'a7bac2239fcdcb3a067903d8077c4a07'],
])('MD5 of "%s"', (text, digest) => {
  expect(md5(text)).toBe(digest)
})

// RFC 2202, section 2.
test.each([
  ['Jefe', 'what do ya want for nothing?', '750c783e6ab0b503eaa86e310a5db738'],
  ['\x0b'.repeat(16), 'Hi There', '9294727a3638bb1c13f48ef8158bfc9d'],
])('HMAC-MD5 with the key "%s"', (key, text, digest) => {
  expect(hex_hmac_md5(key, text)).toBe(digest)
})

// Known answers for the key 0101010101010101 (NIST SP 800-17, table A.1). The first block is mixed with the
// vector, which is the key here, before it is encrypted.
test.each([
  ['4000000000000000', 'dd7f121ca5015619'],
  ['2000000000000000', '2e8653104f3834ea'],
  ['0800000000000000', '20b9e767b2fb1456'],
])('DES of the block %s', (block, cipher) => {
  const text = String.fromCharCode(...Buffer.from(block, 'hex').map((byte) => byte ^ 1))
  const encrypted = desEncrypt(text, '\x01'.repeat(8))
  expect(Buffer.from(encrypted, 'base64').toString('hex').slice(0, 16)).toBe(cipher)
  expect(desDecrypt(encrypted, '\x01'.repeat(8))).toBe(text)
})

test('text of any length and script comes back', () => {
  for (const text of ['1', '13800138000', '上海市静安区南京西路1266号']) {
    expect(desDecrypt(desEncrypt(text, 'devfield'), 'devfield')).toBe(text)
  }
})

test.each(['Anna', '13800138', '12345678123456781234567812345678'])(
  'what only looks encrypted is no text: %s',
  (text) => {
    expect(desDecrypt(text, 'devfield')).toBe('')
  },
)
