// Large, and seldom needed at the start: import it when there is something to encrypt or to decrypt.
import CryptoJS from 'crypto-js/core'
import 'crypto-js/tripledes'

/** DES in CBC mode with PKCS#7 padding; the key, of eight characters, is also the initialisation vector. */
function keyAndVector(key: string) {
  if (!key) throw new Error('The cipher was given no key.')
  const words = CryptoJS.enc.Utf8.parse(key)
  return [words, { iv: words }] as const
}

/** The Base64 text of the encrypted text. */
export function desEncrypt(text: string, key: string): string {
  return CryptoJS.DES.encrypt(text, ...keyAndVector(key)).toString()
}

/** The text that was encrypted; mostly empty for a Base64 text that is none. */
export function desDecrypt(base64: string, key: string): string {
  return CryptoJS.DES.decrypt(base64, ...keyAndVector(key)).toString(CryptoJS.enc.Utf8)
}
