import { storageService } from '@/common/base-core/hostServices'
import { replaceParams } from '@/common/marketing/jumpLinks'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { ApiError } from '@/common/network/types'
import { storeStorage } from '@/common/stores-core/storeStorage'
import { jsonUrl, versionUrl } from './config'
import type { SceneIndex } from './wire'

/** The scene that the customer saw last; a scanned code is often scanned again at the next visit. */
const lastScene = 'qv_storePortal_lastScene'

interface KeptScene {
  sceneKey: string
  version: string
  data: unknown
}

/** What the host keeps under the key: what the text stands for, or the text itself. Null when it cannot be read. */
export async function getStorage<Value>(key: string): Promise<Value | string | null> {
  try {
    const stored: unknown = await storageService?.readProperty?.(key)
    if (typeof stored !== 'string') return (stored as Value | undefined) ?? null
    try {
      return JSON.parse(stored)
    } catch (error) {
      console.log('getStorage', key, error)
      return stored
    }
  } catch (error) {
    console.log('get storage error:', error)
    return null
  }
}

async function keptScene(sceneKey: string): Promise<KeptScene | undefined> {
  const kept = await getStorage<KeptScene>(lastScene)
  return kept && typeof kept === 'object' && kept.sceneKey === sceneKey ? kept : undefined
}

const read = <Content>(address: string) => fetchJSON<Content>(address, undefined, undefined, false)
const isMissing = (error: unknown) => (error as Partial<ApiError> | undefined)?.code === 404

/**
 * What a scene has to show; nothing when there is no such scene. Without a connection it is what the phone
 * has kept of it. Fails when that is nothing either.
 */
export async function loadScene<Content extends object>(sceneKey?: string): Promise<Content | undefined> {
  // The key comes from a scanned code, and "." and ".." would name another folder.
  if (!sceneKey || /^\.+$/.test(sceneKey)) return undefined
  const keeping = keptScene(sceneKey)
  try {
    const index = await read<SceneIndex | null>(replaceParams(versionUrl, { sceneKey }))
    const version = String(index?.version ?? '')
    if (!version) return undefined
    const kept = await keeping
    if (kept?.version === version) return kept.data as Content
    const data = await read<Content>(replaceParams(jsonUrl, { sceneKey, version }))
    void storeStorage.superSave(lastScene, JSON.stringify({ sceneKey, version, data } satisfies KeptScene))
    return data
  } catch (error) {
    if (isMissing(error)) return undefined
    const kept = await keeping
    if (!kept) throw error
    return kept.data as Content
  }
}
