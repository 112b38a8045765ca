import {
  code11,
  code39,
  code93,
  code128,
  type DrawingContext,
  ean8,
  ean13,
  industrial2of5,
  interleaved2of5,
  msi,
  type RenderOptions,
  rationalizedCodabar,
  upca,
} from 'bwip-js/generic'

interface Symbology {
  draw<Drawn>(options: RenderOptions, drawing: DrawingContext<Drawn>): Drawn
  /** The readable text has the computed check digit. */
  showsCheckDigit?: boolean
}

const symbologies = {
  code128: { draw: code128 },
  code39: { draw: code39 },
  code93: { draw: code93 },
  codabar: { draw: rationalizedCodabar },
  code11: { draw: code11 },
  std25: { draw: industrial2of5, showsCheckDigit: true },
  int25: { draw: interleaved2of5, showsCheckDigit: true },
  ean8: { draw: ean8, showsCheckDigit: true },
  ean13: { draw: ean13, showsCheckDigit: true },
  upc: { draw: upca, showsCheckDigit: true },
  msi: { draw: msi, showsCheckDigit: true },
} satisfies Record<string, Symbology>

export type BarcodeType = keyof typeof symbologies

export interface BarcodeOptions {
  /** Adds the check digit to the types that may go without. */
  crc?: boolean
  /** Ten empty modules on either side, which a reader needs to find the code. */
  addQuietZone?: boolean
}

export interface BarcodeSymbol {
  /** One character for each module: "1" in a bar, "0" in a space. */
  digit: string
  /** What people read below the bars. */
  hri: string
}

const quietZone = '0'.repeat(10)

/** An unknown type, or a value that the type cannot hold, gives a symbol without bars. */
export function encode(
  value: string,
  type: BarcodeType = 'code128',
  { crc = true, addQuietZone = true }: BarcodeOptions = {},
): BarcodeSymbol {
  if (!value) return { digit: '', hri: '' }
  const modules: string[] = []
  let text = ''
  const drawing: DrawingContext<void> = {
    line(center, _top, _center, _bottom, width) {
      const start = center - Math.ceil(width / 2)
      for (let index = start; index < start + width; index++) modules[index] = '1'
    },
    text(_x, _y, piece) {
      text += piece
    },
    measure: (piece, _font, width, height) => ({ width: piece.length * width, ascent: height, descent: 0 }),
    scale: () => null,
    init() {},
    polygon() {},
    hexagon() {},
    ellipse() {},
    fill() {},
    end() {},
  }
  try {
    const { draw, showsCheckDigit = false }: Symbology = symbologies[type]
    // Readers would take the check characters of these two for a part of the value.
    const includecheck = crc && type !== 'code39' && type !== 'codabar'
    const readable = { includetext: showsCheckDigit, includecheckintext: includecheck }
    draw({ bcid: type, text: value, scale: 1, includecheck, ...readable }, drawing)
  } catch (error) {
    console.warn(`No ${type} barcode can hold this value.`, error)
  }
  const bars = Array.from(modules, (module) => module ?? '0')
    .join('')
    .replace(/^0+/, '')
  const digit = addQuietZone ? quietZone + bars + quietZone : bars
  return { digit, hri: text || value }
}
