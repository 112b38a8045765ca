import { createCipheriv, createDecipheriv } from 'node:crypto'
import { fieldKey } from '@/common/network/deployment'

// Personal fields travel as Base64 of DES in CBC mode, the key being the first vector too. Triple DES with
// one key three times over is plain DES, which newer crypto libraries no longer know by its name.
function keyAndVector(secret: string): [Buffer, Buffer] {
  const vector = Buffer.from(secret)
  return [Buffer.concat([vector, vector, vector]), vector]
}

export function seal(text: string): string {
  const cipher = createCipheriv('des-ede3-cbc', ...keyAndVector(fieldKey))
  return cipher.update(text, 'utf8', 'base64') + cipher.final('base64')
}

/** Throws for what was not sealed with this key. */
export function unseal(sealed: string, secret = fieldKey): string {
  const cipher = createDecipheriv('des-ede3-cbc', ...keyAndVector(secret))
  return cipher.update(sealed, 'base64', 'utf8') + cipher.final('utf8')
}

/** A list on the way to the field is followed in each element. */
function unsealField(node: unknown, path: string[]) {
  const [step, ...rest] = path
  if (Array.isArray(node)) for (const element of node) unsealField(element, path)
  else if (node && typeof node === 'object') {
    const record = node as Record<string, unknown>
    if (rest.length > 0) unsealField(record[step], rest)
    else if (record[step]) record[step] = unseal(String(record[step]))
  }
}

/** Makes the fields readable that the request itself names as sealed; throws for what was not sealed with our key. */
export function unsealFields(params: Record<string, unknown>) {
  const { encodeList } = params
  if (!encodeList) return
  const names: string[] = typeof encodeList === 'string' ? JSON.parse(encodeList) : encodeList
  for (const name of names) unsealField(params, name.split('.'))
}
