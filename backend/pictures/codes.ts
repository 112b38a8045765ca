import qrcode from 'qrcode-generator'

/** The code of a text, as the address of a picture. */
export function codeOf(text: string): string {
  const code = qrcode(0, 'M')
  code.addData(text)
  code.make()
  return dataAddress(code.createSvgTag({ cellSize: 4, margin: 12 }))
}

const dataAddress = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`

/**
 * A mini-program code. It is printed small, on a poster 48 pixels wide: with so few letters it has 24 squares
 * a side, its margin included, each of which is then two whole pixels.
 */
export function miniProgramCode(scene: string): string {
  const code = qrcode(1, 'L')
  code.addData(`QV:${scene}`, 'Alphanumeric')
  code.make()
  return dataAddress(code.createSvgTag({ cellSize: 10, margin: 15 }))
}
