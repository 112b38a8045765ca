import type { CanvasConfig } from '@/common/marketing/share/CanvasPoster'

interface Greeting {
  nickName: string
  text: string
  storeName: string
  ground?: string
}

/** As large as the popup shows it, in design units. */
export const posterSize = { width: 600, height: 896 }

/** What stands on the restaurant's screen, as a picture to keep. */
export function posterOf({ nickName, text, storeName, ground }: Greeting): CanvasConfig {
  const { width, height } = posterSize
  const line = { textAlign: 'center', color: '#fff6dd', x: width / 2, width: 480 } as const
  return {
    ...posterSize,
    type: 'tempPath',
    scale: 1,
    color: '#b3141c',
    items: [
      ...(ground ? [{ type: 'image', src: ground, x: 0, y: 0, width, height } as const] : []),
      { type: 'arcRect', x: 40, y: 590, width: 520, height: 240, radius: 24, color: 'rgba(90, 8, 12, 0.72)' },
      { ...line, type: 'text', text: `送给${nickName}`, y: 660, size: 40, fontWeight: 'bold' },
      { ...line, type: 'text', text, y: 726, size: 32 },
      { ...line, type: 'text', text: `${storeName} · 霸屏中`, y: 792, size: 24, color: '#ffd9a0' },
    ],
  }
}
