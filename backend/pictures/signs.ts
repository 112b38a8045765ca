/*
 * Keeps a fixed set of SVG drawings in memory and hands them out by id. They are put together
 * once, when the module loads, from plain strings and a bell drawn elsewhere, so a request costs
 * no more than a lookup. The shared wrapper gives a viewBox but no width or height, which leaves
 * the size to the place that shows the sign. The address and the drawing are asked for separately,
 * by the same id.
 */
import { thingAt } from './things'

/** Small signs and notes, which hold little but their words. */

const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="sans-serif">${drawing}</svg>`

/**
 * The bubble stays between y 4 and y 36 whatever the height, and only the empty room below it
 * changes. With 150 there are 114 units under it, with 60 only 24; a height below 36 would cut it
 * off.
 */
const mealHint = (height: number) =>
  svg(
    375,
    height,
    `<rect x="92" y="4" width="191" height="32" rx="16" fill="#d22333"/>
    <text x="187" y="25" fill="#fff" font-size="14" text-anchor="middle">已为你搭配好这份套餐</text>`,
  )

/** A note of the height of a page's row of icons, with a sign at its left end. */
const notice = (sign: string, title: string, text: string) =>
  svg(
    702,
    88,
    `<rect width="702" height="88" fill="#fff"/><circle cx="54" cy="44" r="30" fill="#fdeeee"/>
    <text x="54" y="55" font-size="30" font-weight="800" text-anchor="middle" fill="#d22333">${sign}</text>
    <text x="102" y="39" font-size="26" font-weight="700" fill="#222">${title}</text>
    <text x="102" y="71" font-size="21" fill="#888">${text}</text>`,
  )

/**
 * The keys are the ids in the addresses, so renaming one changes its address. A Map finds nothing
 * under names such as "constructor", which a plain object would inherit. The values are worked out
 * while the module loads, so the helpers they call have to stand above this line.
 */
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
    // The group's code lies on its right half.
    chatGroup: svg(
      686,
      240,
      `<rect width="686" height="240" fill="#ffefd6"/><circle cx="600" cy="150" r="210" fill="#fad7a0"/>
      <text x="32" y="128" font-size="44" font-weight="800" fill="#7a1d10">加入餐厅福利群</text>
      <text x="32" y="180" font-size="24" fill="#8a5a2b">每周群专享券，新品抢先知道</text>`,
    ),
    fixBar: svg(
      120,
      120,
      `<circle cx="60" cy="54" r="52" fill="#d22333"/><circle cx="60" cy="54" r="44" fill="none" stroke="#fad7a0" stroke-width="2" stroke-dasharray="5 5"/>
      <text x="60" y="50" font-size="26" font-weight="800" text-anchor="middle" fill="#fff">点外送</text>
      <text x="60" y="76" font-size="17" text-anchor="middle" fill="#fff">热乎到家</text>
      <rect x="18" y="90" width="84" height="28" rx="14" fill="#fad7a0"/>
      <text x="60" y="110" font-size="18" font-weight="700" text-anchor="middle" fill="#7a1d10">去看看</text>`,
    ),
    mealHint: mealHint(150),
    mealHintLow: mealHint(60),
    newCoupons: notice('券', '新的优惠券已到账', '结算时打开优惠选用，过期前记得用掉'),
    newVGold: notice('V', '上一单的V金已入账', '攒够就能抵扣，也能兑换优惠券'),
    // The layers lay their own buttons over those that are drawn: of the popup 41, of the sheet 46 above the edge.
    reminder: svg(
      494,
      526,
      `<rect width="494" height="526" rx="24" fill="#fff"/><path d="M0 24A24 24 0 0 1 24 0H470A24 24 0 0 1 494 24V220H0Z" fill="#ffe3c2"/>
      ${thingAt('bell', 247, 116, 1.35)}
      <text x="247" y="284" font-size="36" font-weight="800" text-anchor="middle" fill="#222">别让优惠券过期</text>
      <text x="247" y="334" font-size="24" text-anchor="middle" fill="#777">开启通知，到期前和新券到账时</text>
      <text x="247" y="368" font-size="24" text-anchor="middle" fill="#777">第一时间告诉你</text>
      <rect x="64" y="403" width="366" height="82" rx="41" fill="#d22333"/>
      <text x="247" y="455" font-size="30" font-weight="700" text-anchor="middle" fill="#fff">立即开启</text>`,
    ),
    reminderSheet: svg(
      750,
      440,
      `<path d="M0 440V40A40 40 0 0 1 40 0H710A40 40 0 0 1 750 40V440Z" fill="#fff"/>
      ${thingAt('bell', 130, 148, 1.05)}
      <text x="230" y="134" font-size="38" font-weight="800" fill="#222">等级礼到账，第一时间知道</text>
      <text x="230" y="184" font-size="26" fill="#777">开启通知，升级、领券、签到都不错过</text>
      <rect x="60" y="296" width="630" height="88" rx="44" fill="#d22333"/>
      <text x="375" y="352" font-size="32" font-weight="700" text-anchor="middle" fill="#fff">开启通知</text>`,
    ),
  }),
)

/**
 * The id goes in as it is and is not looked up, so "brand" gives "/pictures/sign/brand.svg", and a
 * misspelt id gives an address that has no drawing.
 */
export const signPicture = (id: string) => `/pictures/sign/${id}.svg`

/**
 * Takes the bare id, without the ".svg" of the address, and gives undefined for an id that is not
 * in the map.
 */
export const drawSign = (id: string) => signs.get(id)
