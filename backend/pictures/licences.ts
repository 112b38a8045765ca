/**
 * Draws a restaurant's licence as a square SVG of 1000 units: a double frame, a title, rows of
 * text and a round seal. The id picks title and lines from a fixed table, whose texts go into the
 * markup unescaped and so must hold no "<" or "&".
 */
const licences: Record<string, [title: string, lines: string[]]> = {
  business: [
    '营业执照',
    [
      '统一社会信用代码　91310000MA1QV00001',
      '名　　称　托瓦内尔餐饮有限公司',
      '类　　型　有限责任公司',
      '住　　所　上海市黄浦区南京东路100号',
      '经营范围　餐饮服务；食品销售',
    ],
  ],
  food: [
    '食品经营许可证',
    [
      '许可证编号　JY23101010000001',
      '经营者名称　托瓦内尔餐饮有限公司',
      '主体业态　餐饮服务经营者（连锁）',
      '经营项目　热食类、冷食类、自制饮品',
      '发证机关　上海市黄浦区市场监督管理局',
    ],
  ],
}

/** The papers that a restaurant has to show. */
export function drawLicence(id: string): string | undefined {
  // An own key is required, so an id such as "toString" gives undefined as well.
  if (!Object.hasOwn(licences, id)) return
  const [title, lines] = licences[id]
  // Baselines are 72 apart from 290 on: five lines end at 578, well above the seal, whose top is
  // at 710.
  const rows = lines
    .map((line, index) => `<text x="110" y="${290 + index * 72}" font-size="30">${line}</text>`)
    .join('')
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1000" height="1000" font-family="sans-serif" fill="#4a3a2a"><rect width="1000" height="1000" fill="#fdf8ea"/><rect x="30" y="30" width="940" height="940" fill="none" stroke="#c9a45c" stroke-width="10"/><rect x="50" y="50" width="900" height="900" fill="none" stroke="#c9a45c" stroke-width="2"/><text x="500" y="180" font-size="64" font-weight="700" text-anchor="middle">${title}</text>${rows}<circle cx="760" cy="800" r="90" fill="none" stroke="#d2403a" stroke-width="6" opacity=".8"/><text x="760" y="812" font-size="34" text-anchor="middle" fill="#d2403a" opacity=".8">登记机关</text></svg>`
}
