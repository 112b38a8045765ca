import { type City, cities } from './cities'
import { dishNamed } from './products'
import { between, seeded, someOf } from './random'

interface DayPart {
  name: '早餐' | '午餐' | '下午茶' | '晚餐' | '夜宵'
  from: string
  to: string
}

export interface Store {
  code: string
  name: string
  format: 'ordinary' | 'zap' | 'burger' | 'skewer'
  /** The city's national code. */
  gbCityCode: string
  address: string
  latitude: number
  longitude: number
  phone: string
  /** Times of the day, "HH:mm", from "00:00" to "24:00". A store that closes before it opens does so at night. */
  opens: string
  closes: string
  dayParts: DayPart[]
  /** Closed for good reasons, or open only for those who booked. */
  state: 'open' | 'closed' | 'bookingOnly'
  /** What its card says of it beyond its hours. */
  news?: 'new' | 'upgrading' | 'busy'
  /** Which amends it promises for a late order. */
  timeoutType?: 'A' | 'B'
  /** Metres from the door that the riders go. */
  deliveryRange: number
  /** For each day from today, the slots that nobody can book any more. */
  fullTimes: string[][]
  /** Days from today on which it takes no bookings. */
  daysOff: number[]
  services: string[]
  tables: string[]
  /** A counter at its door where orders are fetched: a place of its own, with all else as the store has it. */
  dessertCounter?: Store
  /** The store whose counter it is. */
  counterOf?: Store
  menu: 'standard' | 'large'
  /** As its tables see it, with the dishes that are only served there. */
  atTable?: boolean
  /** The products, by link id, that have run out today. */
  soldOut: Set<string>
}

const allDayParts: DayPart[] = [
  { name: '夜宵', from: '00:00', to: '07:00' },
  { name: '早餐', from: '07:00', to: '10:00' },
  { name: '午餐', from: '10:00', to: '14:00' },
  { name: '下午茶', from: '14:00', to: '17:00' },
  { name: '晚餐', from: '17:00', to: '21:30' },
  { name: '夜宵', from: '21:30', to: '24:00' },
]

/** The stretches of a calendar day in which a store is open. */
export function openSpans({ opens, closes }: Pick<Store, 'opens' | 'closes'>): [from: string, to: string][] {
  if (opens < closes) return [[opens, closes]]
  return [
    ['00:00', closes],
    [opens, '24:00'],
  ]
}

/** The parts of the day in which the store is open, cut to its hours. */
function dayPartsWithin(opens: string, closes: string): DayPart[] {
  const later = (one: string, other: string) => (one > other ? one : other)
  const earlier = (one: string, other: string) => (one < other ? one : other)
  return openSpans({ opens, closes })
    .flatMap(([from, to]) =>
      allDayParts.map((part) => ({ ...part, from: later(part.from, from), to: earlier(part.to, to) })),
    )
    .filter(({ from, to }) => from < to)
}

/** Code, name, address, latitude, longitude and hours; what is special, and what has run out; and the dessert counter. */
type Row = [facts: string, more?: Partial<Store> & { lacks?: string[] }, dessertCounter?: string]

const byCity: Record<string, Row[]> = {
  上海: [
    [
      'SHA001 人民广场餐厅 黄浦区西藏中路268号云汇广场3层 31.23336 121.47519 00:00-24:00',
      { timeoutType: 'A', lacks: ['海鲜周打汤'] },
    ],
    ['SHA002 徐家汇餐厅 徐汇区漕溪北路45号星澜天地2层 31.19463 121.43652 10:00-22:00', {}, '徐家汇甜品站'],
    [
      'SHA003 陆家嘴餐厅 浦东新区世纪大道188号金澜中心B1层 31.23712 121.50214 00:00-24:00',
      { timeoutType: 'B' },
    ],
    ['SHA004 五角场餐厅 杨浦区淞沪路77号合生里5层 31.30183 121.51421 10:00-22:00'],
    ['SHA005 静安寺餐厅 静安区愚园路68号晶悦坊4层 31.22391 121.44568 10:00-23:00', { state: 'bookingOnly' }],
    ['SHA006 虹桥天街餐厅 闵行区申长路869号虹悦里1层 31.19104 121.31872 10:00-21:30', { state: 'closed' }],
    ['SHA007 张江实验餐厅 浦东新区祖冲之路1239弄5号楼1层 31.20577 121.59183 00:00-24:00', { menu: 'large' }],
    [
      'SHA008 ZAP陆家嘴滨江店 浦东新区浦东南路500号滨江汇1层 31.2412 121.5085 00:00-24:00',
      { format: 'zap', deliveryRange: 1500 },
    ],
    ['SHA009 淮海中路餐厅 黄浦区淮海中路566号梧桐里2层 31.22102 121.46731 10:00-02:00', { news: 'busy' }],
    ['SHA010 南京西路餐厅 静安区南京西路818号锦绣汇5层 31.23052 121.46008 07:00-22:30', { daysOff: [2] }],
    ['SHA011 豫园餐厅 黄浦区福佑路168号豫悦坊3层 31.22748 121.49118 10:00-22:00', { news: 'upgrading' }],
    [
      'SHA012 汉堡工坊大悦里店 静安区西藏北路166号大悦里B1层 31.24391 121.47204 10:00-22:00',
      { format: 'burger', news: 'new' },
    ],
    [
      'SHA013 烤串小馆打浦桥店 黄浦区徐家汇路618号月光中心B2层 31.20614 121.46895 16:00-03:00',
      { format: 'skewer' },
    ],
    ['SHA014 中山公园餐厅 长宁区长宁路1018号龙悦城7层 31.21887 121.41662 07:00-22:00'],
  ],
  杭州: [
    ['HGH001 湖滨餐厅 上城区延安路258号湖悦中心2层 30.25432 120.16398 00:00-24:00', { timeoutType: 'A' }],
    ['HGH002 武林广场餐厅 拱墅区体育场路333号云杉大厦1层 30.27119 120.16547 07:00-22:00'],
    ['HGH003 滨江餐厅 滨江区江汉路1515号星泽里3层 30.20866 120.21093 10:00-22:00'],
    ['HGH004 西溪餐厅 西湖区文二西路551号溪汇坊2层 30.28024 120.07316 10:00-21:30'],
  ],
  南京: [
    ['NKG001 新街口餐厅 秦淮区中山南路79号金陵汇6层 32.04147 118.78425 00:00-24:00'],
    ['NKG002 夫子庙餐厅 秦淮区贡院街122号秦淮里1层 32.02153 118.78894 07:00-22:00', {}, '夫子庙甜品站'],
    ['NKG003 奥体餐厅 建邺区江东中路237号澜湾天地2层 32.00874 118.72461 10:00-22:00'],
    ['NKG004 仙林餐厅 栖霞区仙林大道181号学林坊1层 32.09892 118.91037 10:00-21:30'],
  ],
  // Customers go there on holiday, and the chain is yet to follow.
  三亚: [],
}

/** The other cities have a store in the middle and two a short ride from it. */
function madeUpRows({ code, name, districts, latitude, longitude }: City): Row[] {
  const random = seeded(code)
  const sites = [
    ['中心广场', districts[0], '人民路', 0.002, 0.003, '00:00-24:00'],
    ['万悦城', districts[1], '建设东路', -0.004, 0.024, '10:00-22:00'],
    ['新天地', districts[2], '解放北路', 0.021, -0.005, '07:00-22:00'],
  ] as const
  return sites.map(([mall, district, street, north, east, hours], index) => {
    const address = `${district}${street}${Math.round(between(random, 20, 600))}号${mall}${index + 1}层`
    const place = `${(latitude + north).toFixed(5)} ${(longitude + east).toFixed(5)}`
    return [`C${code.slice(2)}0${index + 1} ${name}${mall}餐厅 ${address} ${place} ${hours}`]
  })
}

/** Whatever becomes of the store (it closes, a dish runs out) holds for its counter, too. */
const counterOf = (store: Store, name: string): Store =>
  Object.assign(Object.create(store), {
    code: `${store.code}_K`,
    name,
    counterOf: store,
    dessertCounter: undefined,
  })

function storeOf([facts, { lacks = [], ...more } = {}, counterName]: Row, gbCityCode: string): Store {
  const [code, name, address, latitude, longitude, hours] = facts.split(' ')
  const [opens, closes] = hours.split('-')
  const random = seeded(code)
  const store: Store = {
    code,
    name,
    format: 'ordinary',
    gbCityCode,
    address,
    latitude: Number(latitude),
    longitude: Number(longitude),
    phone: `400${String(Math.floor(random() * 1e7)).padStart(7, '0')}`,
    opens,
    closes,
    dayParts: dayPartsWithin(opens, closes),
    state: 'open',
    deliveryRange: 3000,
    fullTimes: [[], ['12:00', '18:00'], []],
    daysOff: [],
    tables: Array.from({ length: 24 }, (_, table) => `A${String(table + 1).padStart(2, '0')}`),
    menu: 'standard',
    soldOut: new Set(lacks.map(dishNamed)),
    services: someOf(random, ['可停车', '儿童乐园', '生日餐会', '宠物友好'], 2),
    ...more,
  }
  if (counterName) store.dessertCounter = counterOf(store, counterName)
  return store
}

export const createStores = (): Store[] =>
  cities.flatMap((city) => (byCity[city.name] ?? madeUpRows(city)).map((row) => storeOf(row, city.gbCode)))
