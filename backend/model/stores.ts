import { cities } from './cities'
import { standardMenu } from './products'
import { seeded, someOf } from './random'

interface DayPart {
  name: '早餐' | '午餐' | '下午茶' | '晚餐' | '夜宵'
  from: string
  to: string
}

export interface Store {
  code: string
  name: string
  /** The city's national code. */
  gbCityCode: string
  address: string
  latitude: number
  longitude: number
  phone: string
  /** Times of the day, "HH:mm". */
  opens: string
  closes: string
  dayParts: DayPart[]
  /** Closed for good reasons, or open only for those who booked. */
  state: 'open' | 'closed' | 'bookingOnly'
  /** Metres from the door that the riders go. */
  deliveryRange: number
  tables: string[]
  /** A counter of its own at the door that sells desserts and drinks only. */
  dessertCounter?: { code: string; name: string }
  menu: 'standard' | 'large'
  /** The products, by link id, that have run out today. */
  soldOut: Set<string>
}

const allDayParts: DayPart[] = [
  { name: '早餐', from: '07:00', to: '10:00' },
  { name: '午餐', from: '10:00', to: '14:00' },
  { name: '下午茶', from: '14:00', to: '17:00' },
  { name: '晚餐', from: '17:00', to: '21:30' },
  { name: '夜宵', from: '21:30', to: '24:00' },
]

/** The parts of the day in which the store is open, cut to its hours. */
function dayPartsWithin(opens: string, closes: string): DayPart[] {
  const later = (one: string, other: string) => (one > other ? one : other)
  const earlier = (one: string, other: string) => (one < other ? one : other)
  return allDayParts
    .map((part) => ({ ...part, from: later(part.from, opens), to: earlier(part.to, closes) }))
    .filter(({ from, to }) => from < to)
}

type Row = [
  code: string,
  name: string,
  address: string,
  latitude: number,
  longitude: number,
  hours: string,
  more?: Partial<Store>,
]

const byCity: Record<string, Row[]> = {
  上海: [
    ['SHA001', '人民广场餐厅', '黄浦区西藏中路268号云汇广场3层', 31.23336, 121.47519, '07:00-22:30'],
    [
      'SHA002',
      '徐家汇餐厅',
      '徐汇区漕溪北路45号星澜天地2层',
      31.19463,
      121.43652,
      '10:00-22:00',
      {
        dessertCounter: { code: 'SHA002K', name: '徐家汇甜品站' },
      },
    ],
    ['SHA003', '陆家嘴餐厅', '浦东新区世纪大道188号金澜中心B1层', 31.23712, 121.50214, '07:00-22:00'],
    ['SHA004', '五角场餐厅', '杨浦区淞沪路77号合生里5层', 31.30183, 121.51421, '10:00-22:00'],
    [
      'SHA005',
      '静安寺餐厅',
      '静安区愚园路68号晶悦坊4层',
      31.22391,
      121.44568,
      '10:00-23:00',
      { state: 'bookingOnly' },
    ],
    [
      'SHA006',
      '虹桥天街餐厅',
      '闵行区申长路869号虹悦里1层',
      31.19104,
      121.31872,
      '10:00-21:30',
      { state: 'closed' },
    ],
    [
      'SHA007',
      '张江实验餐厅',
      '浦东新区祖冲之路1239弄5号楼1层',
      31.20577,
      121.59183,
      '07:00-22:00',
      { menu: 'large' },
    ],
  ],
  杭州: [
    ['HGH001', '湖滨餐厅', '上城区延安路258号湖悦中心2层', 30.25432, 120.16398, '10:00-22:30'],
    ['HGH002', '武林广场餐厅', '拱墅区体育场路333号云杉大厦1层', 30.27119, 120.16547, '07:00-22:00'],
    ['HGH003', '滨江餐厅', '滨江区江汉路1515号星泽里3层', 30.20866, 120.21093, '10:00-22:00'],
    ['HGH004', '西溪餐厅', '西湖区文二西路551号溪汇坊2层', 30.28024, 120.07316, '10:00-21:30'],
  ],
  南京: [
    ['NKG001', '新街口餐厅', '秦淮区中山南路79号金陵汇6层', 32.04147, 118.78425, '10:00-22:30'],
    [
      'NKG002',
      '夫子庙餐厅',
      '秦淮区贡院街122号秦淮里1层',
      32.02153,
      118.78894,
      '07:00-22:00',
      {
        dessertCounter: { code: 'NKG002K', name: '夫子庙甜品站' },
      },
    ],
    ['NKG003', '奥体餐厅', '建邺区江东中路237号澜湾天地2层', 32.00874, 118.72461, '10:00-22:00'],
    ['NKG004', '仙林餐厅', '栖霞区仙林大道181号学林坊1层', 32.09892, 118.91037, '10:00-21:30'],
  ],
}

function storeOf([code, name, address, latitude, longitude, hours, more]: Row, gbCityCode: string): Store {
  const [opens, closes] = hours.split('-')
  const random = seeded(code)
  return {
    code,
    name,
    gbCityCode,
    address,
    latitude,
    longitude,
    phone: `400${String(Math.floor(random() * 1e7)).padStart(7, '0')}`,
    opens,
    closes,
    dayParts: dayPartsWithin(opens, closes),
    state: 'open',
    deliveryRange: 3000,
    tables: Array.from({ length: 24 }, (_, table) => `A${String(table + 1).padStart(2, '0')}`),
    menu: 'standard',
    soldOut: new Set(someOf(random, standardMenu.products, 4).map(({ linkId }) => linkId)),
    ...more,
  }
}

export const createStores = (): Store[] =>
  cities.flatMap(({ name, gbCode }) => byCity[name].map((row) => storeOf(row, gbCode)))
