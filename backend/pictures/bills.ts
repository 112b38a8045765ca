const titles = [
  '2025年度账单',
  '白金会员',
  '黑金会员',
  '多金食客',
  '多金王者',
  '门店常客',
  '工作日饭搭子',
  '闪亮食客',
  '新年新胃口',
]
const grounds = [
  '#d62f35',
  '#8d97a8',
  '#3b342c',
  '#d9822b',
  '#c4572a',
  '#3f8f74',
  '#4479b8',
  '#a05bb5',
  '#d1586e',
]

const sheet = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * width}" height="${2 * height}" viewBox="0 0 ${width} ${height}">${body}</svg>`

const ground = (colour: string, height: number) => `<defs><linearGradient id="g" x2="0.4" y2="1">
  <stop stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity=".72"/></linearGradient></defs>
  <path fill="#1c1410" d="M0 0H375V${height}H0Z"/><path fill="url(#g)" d="M0 0H375V${height}H0Z"/>
  <g fill="none" stroke="#fff" stroke-opacity=".14" stroke-width="26"><circle cx="330" cy="${height - 130}" r="120"/><circle cx="330" cy="${height - 130}" r="60"/></g>`

const text = (words: string, y: number, size: number) =>
  `<text x="187" y="${y}" text-anchor="middle" fill="#fff" font-family="system-ui,sans-serif" font-weight="700" font-size="${size}">${words}</text>`

/** The annual bill's grounds ("ground-3"), posters ("long-3", "short-3") and opening ("opening", "button"). */
export function drawBillPicture(id: string): string | undefined {
  if (id === 'opening')
    return sheet(375, 856, ground(grounds[0], 856) + text('2025', 300, 96) + text('我的年度账单', 360, 32))
  if (id === 'button')
    return sheet(
      166,
      57.5,
      '<rect width="166" height="57.500" rx="28.700" fill="#fff"/><text x="83" y="36" text-anchor="middle" fill="#d62f35" font-family="system-ui,sans-serif" font-weight="700" font-size="20">打开账单</text>',
    )
  const [, shape, kind] = /^(ground|long|short)-([0-8])$/.exec(id) ?? []
  if (!shape) return
  const height = { ground: 856, long: 1069, short: 959 }[shape]!
  const title = titles[Number(kind)]
  const posterWords =
    text('2025 我的年度称号', 300, 22) + text(title, 380, 44) + text('Torvanel', height - 60, 20)
  // The page itself says the others.
  const groundWords = '34678'.includes(kind) ? text(title, 600, 44) : ''
  return sheet(
    375,
    height,
    ground(grounds[Number(kind)], height) + (shape === 'ground' ? groundWords : posterWords),
  )
}
