import { useEffect, useMemo, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { mediaService } from '@/common/base-core/hostServices'
import { oru } from '@/common/base-core/oru'
import { Canvas } from '@/platform/components/Canvas'
import { type Poster, paint } from './painter'

export interface PosterResult {
  /** 0, or -1 when it was not drawn or not saved. */
  code: 0 | -1
  desc: string
  /** The picture as a data address. */
  data: string
  /** None of the pictures on it is missing. */
  isWhole: boolean
}

export interface CanvasConfig extends Poster {
  /**
   * "canvas" shows the drawing as it grows, "image" the finished picture. "save" puts it into the phone's album,
   * and with any other it is only handed to the callback; these two are never seen.
   */
  type?: string
  /** No waiting view while it is drawn. */
  hideLoading?: boolean
  callback?: (result: PosterResult) => void
}

async function save(data: string): Promise<Pick<PosterResult, 'code' | 'desc'>> {
  try {
    const reply = await mediaService?.base64PhotoToAlbum(data)
    if (reply?.errCode === 0) return { code: 0, desc: '保存海报成功' }
    return { code: -1, desc: reply?.errStr || 'Error: fail' }
  } catch (error) {
    return { code: -1, desc: String(error) }
  }
}

let drawings = 0

/** Draws a poster from its description, anew for each other record. Of several only the last one is handed over. */
export function CanvasPoster({ canvasConfig }: { canvasConfig?: CanvasConfig }) {
  // A canvas of its own for each drawing: one that is overtaken still paints.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another record is another drawing
  const key = useMemo(() => ++drawings, [canvasConfig])
  const canvas = useRef<HTMLCanvasElement>(null)
  const [finished, setFinished] = useState<{ of: CanvasConfig; data: string }>()

  useEffect(() => {
    const surface = canvas.current
    if (!canvasConfig || !surface) return
    const { type = 'canvas', imageType = 'image/jpeg', quality = 0.92, hideLoading = false } = canvasConfig
    let isNewest = true

    async function draw(config: CanvasConfig, on: HTMLCanvasElement): Promise<PosterResult | undefined> {
      try {
        const { isWhole } = await paint(on, config)
        if (!isNewest) return
        const data = on.toDataURL(imageType, quality)
        setFinished({ of: config, data })
        const outcome = type === 'save' ? await save(data) : { code: 0 as const, desc: '绘制海报成功' }
        return { ...outcome, data, isWhole }
      } catch (error) {
        console.warn('The poster could not be drawn.', error)
        return { code: -1, desc: String(error), data: '', isWhole: false }
      }
    }
    // Overtaken or not, each drawing takes away the waiting view that it has put up.
    if (!hideLoading) oru.showLoading()
    void draw(canvasConfig, surface).then((result) => {
      if (!hideLoading) oru.hideLoading()
      if (result && isNewest) canvasConfig.callback?.(result)
    })
    return () => {
      isNewest = false
    }
  }, [canvasConfig])

  if (!canvasConfig) return null
  const { type = 'canvas', width = 0, height = 0, scale = 1 } = canvasConfig
  const data = finished?.of === canvasConfig ? finished.data : undefined
  const size = { width: width * scale, height: height * scale }
  if (type === 'canvas') {
    return (
      <View style={[styles.box, size]}>
        <Canvas key={key} ref={canvas} />
      </View>
    )
  }
  const isShown = type === 'image'
  if (data) return isShown ? <Image source={{ uri: data }} style={size} /> : null
  return (
    <View style={[styles.box, isShown ? size : styles.unseen]}>
      <Canvas key={key} ref={canvas} style={styles.aside} />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  unseen: { width: 0, height: 0 },
  aside: { position: 'absolute', left: -2000 },
})
