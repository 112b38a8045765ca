import { env } from '@/common/base-core/env'

/** Replaces the field at the end of a dotted path; a list on the way is followed in each element. */
function replaceField(node: any, path: string[], replace: (value: unknown) => unknown) {
  if (Array.isArray(node)) {
    for (const element of node) replaceField(element, path, replace)
    return
  }
  if (typeof node !== 'object' || node === null) return
  const [step, ...rest] = path
  if (rest.length > 0) replaceField(node[step], rest, replace)
  else if (node[step]) node[step] = replace(node[step])
}

function replaceFields(record: unknown, paths: string[], replace: (value: unknown) => unknown) {
  for (const path of paths) replaceField(record, path.split('.'), replace)
}

const base64 = /^(?:[A-Za-z\d+/]{4})*(?:[A-Za-z\d+/]{2}==|[A-Za-z\d+/]{3}=)?$/

const loadCipher = () => import('./cipher')

/** Makes the named fields readable, in place. A value that was not encrypted stays as it is. */
export async function decryptFields(record: unknown, paths: string[]) {
  const cipher = await loadCipher().catch((cause) => new Error('The cipher could not be loaded.', { cause }))
  replaceFields(record, paths, (value) => {
    if (typeof value !== 'string' || !base64.test(value)) {
      console.warn('输入的字符串不是合法的 Base64 编码')
      return value
    }
    try {
      if (cipher instanceof Error) throw cipher
      const text = cipher.desDecrypt(value, env.configs.apiSecretKey)
      if (text.trim()) return text
      console.warn('解密后结果为空，可能不是加密字符串')
      return value
    } catch (error) {
      console.error('DES 解密异常', error)
      return null
    }
  })
}

/** Encrypts the named fields, in place. */
export async function encryptFields(record: unknown, paths: string[]) {
  const { desEncrypt } = await loadCipher()
  replaceFields(record, paths, (value) =>
    desEncrypt(typeof value === 'string' ? value : JSON.stringify(value), env.configs.apiSecretKey),
  )
}
