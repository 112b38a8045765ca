// Seldom needed at the start: import it when there is something to encrypt or to decrypt.
import des from 'des.js'

const Cipher = des.CBC.instantiate(des.DES)

/** DES in CBC mode with PKCS#7 padding; the key, of eight characters, is also the initialisation vector. */
function cipher(type: 'encrypt' | 'decrypt', key: string) {
  const bytes = new TextEncoder().encode(key)
  return Cipher.create({ type, key: bytes, iv: bytes })
}

/** The Base64 text of the encrypted text. */
export function desEncrypt(text: string, key: string): string {
  const bytes = cipher('encrypt', key).final(new TextEncoder().encode(text))
  return btoa(bytes.map((byte) => String.fromCharCode(byte)).join(''))
}

/** The text that was encrypted; empty for a Base64 text that is none. */
export function desDecrypt(base64: string, key: string): string {
  const decryption = cipher('decrypt', key)
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0))
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(decryption.final(bytes)))
  } catch {
    return ''
  }
}
