/** A poster's code is small: enlarged, the reader finds it. */
const scale = 3

/** The text of the code on a picture; nothing when there is none on it. */
export async function readCode(address: string): Promise<string | undefined> {
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  picture.src = address
  const [{ default: jsQR }] = await Promise.all([import('jsqr'), picture.decode()])
  const [width, height] = [picture.naturalWidth * scale, picture.naturalHeight * scale]
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const context = canvas.getContext('2d')!
  context.imageSmoothingEnabled = false
  context.drawImage(picture, 0, 0, width, height)
  return jsQR(context.getImageData(0, 0, width, height).data, width, height)?.data || undefined
}
