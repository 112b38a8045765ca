import qrcode from 'qrcode-generator'
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { PixelRatio } from 'react-native'

export interface QrCodeHandle {
  /** Hands over the drawn code as the Base64 text of a PNG file. */
  toDataURL(callback: (base64: string) => void): void
}

interface QrCodeProps {
  ref?: Ref<QrCodeHandle>
  value: string
  /** The side, in screen units. */
  size: number
  color?: string
  /** The address of a picture for the middle of the code. */
  logo?: string
}

qrcode.stringToBytes = (text) => [...new TextEncoder().encode(text)]

function drawCode(context: CanvasRenderingContext2D, value: string, covered: boolean) {
  const side = context.canvas.width
  // A code whose middle is covered needs more to be readable.
  const code = qrcode(0, covered ? 'H' : 'M')
  code.addData(value)
  code.make()
  const count = code.getModuleCount()
  const edge = (index: number) => Math.round((index * side) / count)
  for (let row = 0; row < count; row++) {
    for (let column = 0; column < count; column++) {
      if (!code.isDark(row, column)) continue
      const [x, y] = [edge(column), edge(row)]
      context.fillRect(x, y, edge(column + 1) - x, edge(row + 1) - y)
    }
  }
}

async function loadPicture(address: string): Promise<HTMLImageElement> {
  const picture = new Image()
  // A picture from a server that does not allow this would make the drawing unreadable for the app.
  picture.crossOrigin = 'anonymous'
  picture.src = address
  await picture.decode()
  return picture
}

function drawLogo(context: CanvasRenderingContext2D, picture: HTMLImageElement) {
  const side = context.canvas.width
  const [ground, logo] = [0.24 * side, 0.2 * side]
  context.fillStyle = 'white'
  context.fillRect((side - ground) / 2, (side - ground) / 2, ground, ground)
  context.drawImage(picture, (side - logo) / 2, (side - logo) / 2, logo, logo)
}

/** Draws a text as a QR code on white. */
export function QrCode({ ref, value, size, color = 'black', logo }: QrCodeProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const drawn = useRef<Promise<void>>(undefined)
  const side = Math.round(size * PixelRatio.get())

  useLayoutEffect(() => {
    let wanted = true
    async function draw(context: CanvasRenderingContext2D) {
      context.fillStyle = 'white'
      context.fillRect(0, 0, side, side)
      if (!value) return
      context.fillStyle = color
      drawCode(context, value, Boolean(logo))
      const picture = logo && (await loadPicture(logo))
      if (picture && wanted) drawLogo(context, picture)
    }
    const context = canvas.current?.getContext('2d')
    if (context) drawn.current = draw(context).catch((error) => console.warn('QR code', error))
    return () => {
      wanted = false
    }
  }, [value, side, color, logo])

  useImperativeHandle(
    ref,
    () => ({
      toDataURL: (callback) =>
        drawn.current?.then(() => {
          const address = canvas.current?.toDataURL('image/png')
          if (address) callback(address.slice(address.indexOf(',') + 1))
        }),
    }),
    [],
  )

  return (
    <canvas
      ref={canvas}
      width={side}
      height={side}
      role="img"
      aria-label="二维码"
      style={{ display: 'block', width: size, height: size }}
    />
  )
}
