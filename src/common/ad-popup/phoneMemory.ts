import { storageService } from '@/common/base-core/hostServices'

/** A record that the phone keeps for all bundles; nothing when there is none, or something else lies there. */
export async function recall<Content extends object>(key: string): Promise<Content | undefined> {
  try {
    const value: unknown = JSON.parse((await storageService?.readProperty(key)) ?? 'null')
    if (value && typeof value === 'object' && !Array.isArray(value)) return value as Content
  } catch (error) {
    console.log('弹屏log: 缓存读取失败', key, error instanceof SyntaxError ? 'no JSON' : error)
  }
}

/** Nobody waits for it, and an ad shows without it. */
export function remember(key: string, text: string) {
  storageService
    ?.persistProperty(key, text)
    .catch((error) => console.warn('弹屏log: 缓存写入失败', key, error))
}
