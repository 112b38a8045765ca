/**
 * Describes the editable fields of the made-up member and converts their values to and from text.
 * Each entry of `fields` joins a dotted name with a type, which governs how typed text is read,
 * and an editor, which governs the control. For text editing, displayText fills the draft and
 * readInput turns it back into a value or a message. Pickers, dates and multiselects bypass both
 * on the way back and hand over their values directly.
 */
interface Option {
  label: string
  value: unknown
}

export type Editor =
  | { type: 'input' }
  | { type: 'picker'; options: Option[] }
  | { type: 'date'; allowEmpty?: boolean }
  | { type: 'multiselect'; options: Option[] }

export type FieldType = 'number' | 'boolean' | 'array' | 'string'

export interface Field {
  /** A name of the member's record, or one inside a record of it: "mpsData.topCity". */
  field: string
  type: FieldType
  category?: string
  desc: string
  editor: Editor
}

/**
 * 'userInfo.photo' splits into the category 'userInfo' and a key. 'userLevel' has no dot, so the
 * key is undefined and the category is left out. Only one level of nesting is supported.
 */
function field(name: string, type: FieldType, desc: string, editor: Editor = { type: 'input' }): Field {
  const [category, key] = name.split('.')
  return { field: name, type, desc, editor, ...(key && { category }) }
}

const options = (...texts: string[]): Option[] => texts.map((text) => ({ label: text, value: text }))

/**
 * Each text is label and stored value in one, so a box shows as ticked only if the mock holds
 * exactly the same text.
 */
const festivals = ['春节-1-2023', '中秋节-3-2023', '情人节-5-2022', '圣诞节-2-2024']

/**
 * The order here is the order of the rows, and the names serve as React keys, so they must be
 * unique. The level options count from 1: 普通 is 1 and 黑金 is 4.
 */
export const fields: Field[] = [
  field('userInfo.nickname', 'string', '昵称'),
  field('userInfo.photo', 'string', '头像地址'),
  field('userInfo.registeredDate', 'number', '注册日期', { type: 'date', allowEmpty: true }),
  field('userLevel', 'number', '会员等级', {
    type: 'picker',
    options: ['普通', '白银', '白金', '黑金'].map((label, index) => ({ label, value: index + 1 })),
  }),
  field('couponClaimed', 'boolean', '本次已发券'),
  field('mpsData.totalTc', 'number', '十年总订单数'),
  field('mpsData.totalSales', 'number', '十年总消费'),
  field('mpsData.topCity', 'string', '最常点餐的城市'),
  field('mpsData.topCityRank', 'number', '城市消费排名，0至1'),
  field('mpsData.topStoreName', 'string', '最常去的门店'),
  field('mpsData.topStoreTc', 'number', '该门店到店次数'),
  field('mpsData.topStoreRank', 'number', '该门店排名，0至1'),
  field('mpsData.topStoreType', 'string', '该门店类型'),
  field('mpsData.cityCount', 'number', '点过餐的城市数'),
  field('mpsData.top3CityVisitStore', 'array', '前三城市，如["上海-5"]'),
  field('mpsData.topYear', 'number', '订单最多的年份'),
  field('mpsData.topYearTc', 'number', '该年订单数'),
  field('mpsData.topYearRank', 'number', '该年全国排名，0至1'),
  field('mpsData.festivalTc', 'array', '节日订单', { type: 'multiselect', options: options(...festivals) }),
  field('mpsData.festivalTotalTc', 'number', '节日订单总数'),
  field('mpsData.weekdayTc', 'number', '工作日订单数'),
  field('mpsData.ipActivityCount', 'number', '联名产品购买次数'),
  field('mpsData.couponUsedTc', 'number', '用券张数'),
  field('mpsData.couponUsedCity', 'string', '用券排名的城市'),
  field('mpsData.couponUsedCityRank', 'number', '用券排名，0至1'),
  field('mpsData.r12mTopCategory', 'string', '近一年最爱品类', {
    type: 'picker',
    options: options('披萨', '牛排', '汉堡', '面饭', '小食', '甜品', '饮料'),
  }),
  field('mpsData.r12mTopCategoryTcRate', 'number', '该品类订单占比，百分数'),
  field('mpsData.topSku', 'string', '最爱产品'),
  field('mpsData.topSkuTc', 'number', '该产品点单次数'),
  field('mpsData.topDaypart', 'string', '最常点餐的时段', {
    type: 'picker',
    options: options('Breakfast', 'Lunch', 'Tea', 'Dinner', 'Night'),
  }),
  field('mpsData.topChannel', 'string', '最常用的渠道', {
    type: 'picker',
    options: options('QVDI', 'QVDI_CO', 'QVHS'),
  }),
  field('mpsData.firstOrderStoreName', 'string', '首单门店'),
  field('mpsData.firstOrderStoreType', 'string', '首单门店类型'),
  field('mpsData.primeFirstOrderTime', 'string', '尊享卡首单日期，如2022-01-01'),
  field('mpsData.primeTotalDiscountAmount', 'number', '尊享卡累计节省'),
]

/**
 * Without a dot indexOf gives -1, so the slice starts at 0 and returns the whole name;
 * 'mpsData.topCity' gives 'topCity'.
 */
export const keyOf = (name: string): string => name.slice(name.indexOf('.') + 1)

export const hints: Record<FieldType, string> = {
  number: '输入数字',
  boolean: '输入true/false',
  array: '输入JSON数组',
  string: '输入文本',
}

/** What was typed, as the field's value, or what is wrong with it. */
export function readInput(text: string, type: FieldType): { value: unknown } | { wrong: string } {
  const trimmed = text.trim()
  // Handled before the check for empty text, so an emptied boolean is refused and does not become
  // null.
  if (type === 'boolean') {
    const word = trimmed.toLowerCase()
    return word === 'true' || word === 'false'
      ? { value: word === 'true' }
      : { wrong: '请输入 true 或 false' }
  }
  // Emptying a field clears it. Without this line Number('') would turn an emptied number into 0.
  if (!trimmed) return { value: type === 'array' ? [] : null }
  if (type === 'string') return { value: trimmed }
  if (type === 'number') {
    // Number also takes forms such as '1e3', which is 1000. The finite check refuses '12a', which
    // is NaN, as well as 'Infinity'.
    const value = Number(trimmed)
    return Number.isFinite(value) ? { value } : { wrong: '请输入有效数字' }
  }
  // Text that does not parse and valid JSON that is no array, such as {"a":1}, both end at the
  // message below.
  try {
    const value: unknown = JSON.parse(trimmed)
    if (Array.isArray(value)) return { value }
  } catch {}
  return { wrong: '请输入有效JSON数组' }
}

/**
 * Arrays are shown as JSON because readInput parses them as JSON again. The ?? blanks only null
 * and undefined, so 0 and false stay readable.
 */
export const displayText = (value: unknown): string =>
  Array.isArray(value) ? JSON.stringify(value) : String(value ?? '')
