import { useCallback, useEffect, useState } from 'react'
import { storage } from '@/common/base-core/storage'
import type { CanvasConfig } from './CanvasPoster'
import { composePoster, getPosterStorageName, type PosterOptions } from './sharePoster'

export interface KeptPosterOptions extends PosterOptions {
  /** The poster is kept under this name, so each campaign has one of its own. */
  storageName?: string
}

interface PosterInWork {
  /** The finished picture as a data address. */
  poster?: string
  /** For the painter, while there is none. */
  canvasConfig?: CanvasConfig
  hasFailed: boolean
  retry(): void
}

/** A campaign's poster goes with its page, also when the page was the last one and its whole bundle closes. */
export function useOwnPoster(posterName: string) {
  useEffect(() => {
    const remove = () =>
      storage.removeStorage(posterName).then(
        () => console.log('清理成功，不再报存储满错误'),
        (error) => console.warn(`清理失败，${posterName}`, error),
      )
    addEventListener('pagehide', remove)
    return () => {
      removeEventListener('pagehide', remove)
      void remove()
    }
  }, [posterName])
}

/**
 * The kept poster, or else a new one, which is kept unless its code or its picture is missing. `quietly` draws it
 * ahead, and always anew: the campaign may have changed since.
 */
export function usePoster(options: KeptPosterOptions, { quietly }: { quietly: boolean }): PosterInWork {
  const { storageName, imageMode, qrCode, showQrCode = true } = options
  const key = getPosterStorageName(storageName, imageMode)
  const [work, setWork] = useState<Omit<PosterInWork, 'retry'>>({ hasFailed: false })
  const [attempt, setAttempt] = useState(0)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a poster belongs to its key; the rest is read with it
  useEffect(() => {
    let isWanted = true
    const show = (next: Omit<PosterInWork, 'retry'>) => isWanted && setWork(next)

    async function prepare() {
      const kept = quietly ? null : await storage.getStorage<string>(key, null)
      if (!isWanted) return
      if (typeof kept === 'string' && kept.startsWith('data:'))
        return show({ poster: kept, hasFailed: false })
      const { lacksCode, ...poster } = await composePoster(options, { showBusy: !quietly })
      const waitedForCode = showQrCode && !qrCode
      const canvasConfig: CanvasConfig = {
        ...poster,
        type: 'tempPath',
        hideLoading: quietly || waitedForCode,
        callback({ data, isWhole }) {
          show({ poster: data || undefined, hasFailed: !data })
          if (data && isWhole && !lacksCode)
            storage.setStorage(key, data).catch((error) => console.warn('The poster is not kept.', error))
        },
      }
      show({ canvasConfig, hasFailed: false })
    }
    prepare().catch((error) => {
      console.warn('The poster could not be laid out.', error)
      show({ hasFailed: true })
    })
    return () => {
      isWanted = false
    }
  }, [key, attempt])

  const retry = useCallback(() => {
    setWork({ hasFailed: false })
    setAttempt((count) => count + 1)
  }, [])
  return { ...work, retry }
}
