interface YellowTip {
  /** With placeholders such as "{0}". */
  tip?: string
  labelList?: string[]
  collectType?: string | number
}

/** The tip about the member's tier has a colour of its own. */
const tierTip = '5'

/** The tips above the cart, their amounts marked for the parser that cuts them into plain and coloured pieces. */
export function formatYellowTip(tips?: YellowTip[] | null): string[] {
  return (tips ?? []).flatMap(({ tip, labelList, collectType }) => {
    if (!tip || !labelList) return []
    const colour = collectType === tierTip ? '<tier>' : '<red>'
    return tip.replace(/\{(\d+)\}/g, (_all, index) => `<^price$>${colour}${labelList[index] ?? ''}<^price$>`)
  })
}

interface ProductLine {
  menuFlag?: string
  base?: { descCn?: string } | null
  condimentItemDetailList?: { showNameCn?: string; quantity?: number }[] | null
}

/** What was chosen for a line: "base/extra×2,other extra". */
export function formatSpecText(line: ProductLine, hideBase = false): string {
  const hasBase = !hideBase && (line.menuFlag === 'C' || line.menuFlag === 'P')
  const extras = (line.condimentItemDetailList ?? [])
    .filter(({ showNameCn }) => showNameCn)
    .map(({ showNameCn, quantity = 1 }) => (quantity > 1 ? `${showNameCn}×${quantity}` : showNameCn))
  return [hasBase && line.base?.descCn, extras.join(',')].filter(Boolean).join('/')
}
