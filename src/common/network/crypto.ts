import hmacMd5 from 'crypto-js/hmac-md5'
import digest from 'crypto-js/md5'

/** The MD5 digest of a text, in lower-case hexadecimal. */
export function md5(text: string): string {
  return digest(text).toString()
}

/** The HMAC-MD5 digest of a text, in lower-case hexadecimal. */
export function hex_hmac_md5(key: string, text: string): string {
  return hmacMd5(text, key).toString()
}
