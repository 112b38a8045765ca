import { useEffect, useMemo, useState } from 'react'
import { sleep } from '@/common/base-core/utilities/async'
import type { BarcodeOptions, BarcodeSymbol, BarcodeType } from '@/platform/barcode'

export interface BarcodeData extends BarcodeOptions {
  /** The text to encode. */
  value?: string
  type?: BarcodeType
  color?: string
}

/** Neighbouring modules of one kind. */
interface BarcodeRun {
  id: string
  width: number
  value: '0' | '1'
  /** A space has none. */
  color: string | false
}

function runs(digit: string, color: string): BarcodeRun[] {
  return [...digit.matchAll(/0+|1+/g)].map(({ 0: modules, index }) => {
    const value = modules[0] as '0' | '1'
    const width = modules.length
    return { id: `${value}_${width}_${index + width}`, width, value, color: value === '1' && color }
  })
}

const nothing: BarcodeSymbol = { digit: '', hri: '' }

const untilNextTry = 3000

/** What a barcode consists of. The encoder loads with the first barcode; until then there is nothing. */
export function useData({ value = '', type, crc, addQuietZone, color = '#000' }: BarcodeData) {
  const [{ digit, hri }, setSymbol] = useState(nothing)

  useEffect(() => {
    let wanted = true
    const draw = (): Promise<unknown> =>
      import('@/platform/barcode').then(
        ({ encode }) => wanted && setSymbol(encode(value, type, { crc, addQuietZone })),
        async (error) => {
          console.warn('The barcode encoder did not load.', error)
          await sleep(untilNextTry)
          return wanted && draw()
        },
      )
    void draw()
    return () => {
      wanted = false
    }
  }, [value, type, crc, addQuietZone])

  return useMemo(() => ({ lineList: runs(digit, color), width: digit.length, txt: hri }), [digit, hri, color])
}
