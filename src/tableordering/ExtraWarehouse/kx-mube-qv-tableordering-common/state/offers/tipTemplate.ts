import type { LevelTip } from '@table/wire/promotionCalls'

/** Tips come as a text with numbered places ("再点{0}元"), whose values are drawn apart from the words. */

export interface TipPart {
  type: 'text' | 'number'
  content: string
  bold?: boolean
}

interface TemplateOptions {
  /** Where the template is a piece of a longer one: its places in all, and those before the piece. */
  variableCount?: number
  variableIndex?: number
  /** The last place is drawn as a word, or in bold, or holds something else than its value. */
  plainLastVariable?: boolean
  boldLastVariable?: boolean
  lastVariableContent?: string
}

const PLACE = /(\{\d+\})/
const isPlace = (piece: string) => PLACE.test(piece)
const placesIn = (template: string) => template.split(PLACE).filter(isPlace).length

export function parseTipTemplate(
  template = '',
  values: (string | number | undefined)[] = [],
  options: TemplateOptions = {},
): TipPart[] {
  const { variableCount = placesIn(template), variableIndex = 0, lastVariableContent } = options
  let count = variableIndex
  return template
    .split(PLACE)
    .map((piece): TipPart => {
      if (!isPlace(piece)) return { type: 'text', content: piece }
      const isLast = ++count === variableCount
      const value = (isLast && lastVariableContent) || values[Number(piece.slice(1, -1))] || ''
      return {
        type: isLast && options.plainLastVariable ? 'text' : 'number',
        content: String(value),
        ...(isLast && options.boldLastVariable && { bold: true }),
      }
    })
    .filter(({ content }) => content)
}

/** The tip of a tab, in lines that end with a comma. `remind` stands in its last place. */
export function parseTabTipLines(
  { tabTip, tip, tabLabelList, labelList }: LevelTip,
  { splitByComma = true, remind }: { splitByComma?: boolean; remind?: string } = {},
): TipPart[][] {
  const template = tabTip || tip || ''
  const pieces = splitByComma ? template.split(/(?<=[,，])/) : [template]
  const variableCount = placesIn(template)
  return pieces
    .map((piece, place) =>
      parseTipTemplate(piece, tabLabelList ?? labelList, {
        variableCount,
        variableIndex: placesIn(pieces.slice(0, place).join('')),
        plainLastVariable: true,
        lastVariableContent: remind,
      }),
    )
    .filter((line) => line.length > 0)
}
