/** Small signs and notes that are nothing but their words. */

const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="sans-serif">${drawing}</svg>`

const mealHint = (height: number) =>
  svg(
    375,
    height,
    `<rect x="92" y="4" width="191" height="32" rx="16" fill="#d22333"/>
    <text x="187" y="25" fill="#fff" font-size="14" text-anchor="middle">已为你搭配好这份套餐</text>`,
  )

const signs = new Map(
  Object.entries({
    appOnly: svg(
      96,
      28,
      `<rect width="96" height="28" rx="6" fill="#d22333"/>
      <text x="48" y="21" font-size="19" text-anchor="middle" fill="#fff">APP专享</text>`,
    ),
    brand: svg(
      177,
      47,
      `<path d="M0 0H177V23A24 24 0 0 1 153 47H0Z" fill="#d22333"/>
      <text x="90" y="33" font-size="26" font-weight="700" text-anchor="middle" fill="#fff">Torvanel</text>`,
    ),
    chatGroup: svg(
      686,
      240,
      `<rect width="686" height="240" fill="#ffefd6"/><circle cx="600" cy="150" r="210" fill="#fad7a0"/>
      <text x="32" y="128" font-size="44" font-weight="800" fill="#7a1d10">加入餐厅福利群</text>
      <text x="32" y="180" font-size="24" fill="#8a5a2b">每周群专享券，新品抢先知道</text>`,
    ),
    mealHint: mealHint(150),
    mealHintLow: mealHint(60),
  }),
)

export const signPicture = (id: string) => `/pictures/sign/${id}.svg`

export const drawSign = (id: string) => signs.get(id)
