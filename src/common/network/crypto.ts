import { hmac } from '@noble/hashes/hmac.js'
import { md5 as digest } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** The MD5 digest of a text, in lower-case hexadecimal. */
export function md5(text: string): string {
  return bytesToHex(digest(utf8ToBytes(text)))
}

/** The HMAC-MD5 digest of a text, in lower-case hexadecimal. */
export function hex_hmac_md5(key: string, text: string): string {
  return bytesToHex(hmac(digest, utf8ToBytes(key), utf8ToBytes(text)))
}
