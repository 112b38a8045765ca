/*
 * Makes up the places of a city from two sources: a fixed table of landmarks and a mesh of blocks
 * whose names and house numbers are drawn from a generator seeded by the block's indices. Looking
 * around a position builds the blocks near it afresh, while searching by words or by address reads
 * a list built once per city and kept. Both put landmarks and blocks together and leave out blocks
 * that lie in water.
 */
import { type LatLng, metresBetween } from '@/platform/geo'
import { type City, cities, cityAt, districtAt } from './cities'
import { oneOf, seeded } from './random'
import { type BlockUse, blockUse, isInWater, meshHeight, meshWidth, pointOf, streetName } from './streets'

export interface Place extends LatLng {
  /**
   * The first letter tells the source: L for a landmark, B for a block, S for a street. onLand
   * relies on it.
   */
  id: string
  name: string
  /** Street and number. */
  address: string
  district: string
  /** The map service's code for its kind. */
  kind: string
  city: City
}

const streetKind = '190301'
/**
 * The endings are one string parted by spaces; placeInBlock joins one of them to a beginning, as
 * in 锦绣花园.
 */
const kinds: Record<BlockUse, [code: string, endings: string]> = {
  homes: ['120302', '花园 公寓 新村 名邸 家园 小区 雅苑'],
  offices: ['120201', '大厦 国际中心 商务楼 创意园'],
  shops: ['060101', '广场 购物中心 百货'],
  park: ['110101', '公园 绿地'],
  school: ['141200', '小学 中学 学院'],
  hospital: ['090100', '医院 卫生服务中心'],
}
const beginnings =
  '锦绣 翠湖 金桂 阳光 恒隆 瑞安 华庭 东方 世纪 康乐 明珠 海棠 新城 嘉和 紫荆 云杉 星河 永安 兰亭 博雅 鸿运 天成 清和 文汇 丽景'.split(
    ' ',
  )

/** Name, address, district, latitude and longitude. The last ones of a city lie beyond every store's riders. */
const landmarks: Record<string, string[] | undefined> = {
  上海: [
    '人民广场 人民大道120号 黄浦区 31.2304 121.4737',
    '锦福苑 福州路390号 黄浦区 31.23518 121.48042',
    '外滩观景平台 中山东一路15号 黄浦区 31.2378 121.4885',
    '新天地 太仓路181弄 黄浦区 31.21963 121.47511',
    '豫园 福佑路168号 黄浦区 31.22712 121.49215',
    '静安寺 南京西路1686号 静安区 31.2235 121.4466',
    '东方明珠 世纪大道1号 浦东新区 31.2397 121.4998',
    '陆家嘴金融广场 陆家嘴环路1366号 浦东新区 31.23954 121.50371',
    '徐家汇中心 虹桥路1号 徐汇区 31.1948 121.4365',
    '上海火车站 秣陵路303号 静安区 31.24953 121.45571',
    '复旦大学 邯郸路220号 杨浦区 31.29742 121.50363',
    '张江高科技园区 祖冲之路887号 浦东新区 31.20428 121.58774',
    '虹桥火车站 申贵路1500号 闵行区 31.19402 121.32041',
    '浦东国际机场 迎宾大道6000号 浦东新区 31.14434 121.80827',
    '佘山国家森林公园 外青松公路9258号 松江区 31.09429 121.19608',
  ],
  杭州: [
    '武林广场 体育场路与延安路交叉口 拱墅区 30.2741 120.1621',
    '西湖湖滨步行街 湖滨路28号 上城区 30.2565 120.1627',
    '钱江新城 解放东路18号 上城区 30.2461 120.2108',
    '萧山国际机场 空港大道1号 萧山区 30.23603 120.43552',
  ],
  南京: [
    '新街口 中山路1号 秦淮区 32.0415 118.7781',
    '夫子庙 贡院街152号 秦淮区 32.0206 118.7889',
    '南京南站 玉兰路98号 雨花台区 31.9689 118.7972',
  ],
}

const landmarksOf = (city: City) =>
  (landmarks[city.name] ?? []).map((row, index): Place => {
    // The space is the separator, so no field of a row may contain one. The index goes into the
    // id: putting a row anywhere but last changes the ids of those after it.
    const [name, address, district, latitude, longitude] = row.split(' ')
    const position = { latitude: Number(latitude), longitude: Number(longitude) }
    return { id: `L${city.code}${index}`, name, address, district, kind: '110000', city, ...position }
  })

const rounded = ({ latitude, longitude }: LatLng) => ({
  latitude: Number(latitude.toFixed(6)),
  longitude: Number(longitude.toFixed(6)),
})

/**
 * The draws must keep their order (beginning, ending, house number), since one more in between
 * would change what follows for every block. With east % 60 = 5 the numbers start at 5 * 24 + 1 =
 * 121 and the next block's at 145; adding at most 21 keeps neighbours apart.
 */
function placeInBlock(city: City, east: number, north: number): Place {
  const random = seeded(`place ${east} ${north}`)
  const [kind, endings] = kinds[blockUse(east, north)]
  const position = rounded(pointOf(east + 0.5, north + 0.5))
  return {
    id: `B${east}-${north}`,
    name: oneOf(random, beginnings) + oneOf(random, endings.split(' ')),
    address: `${streetName('eastWest', north)}${(east % 60) * 24 + 1 + Math.floor(random() * 22)}号`,
    district: districtAt(city, position),
    kind,
    city,
    ...position,
  }
}

function blocksAround(city: City, { latitude, longitude }: LatLng, reach: number): Place[] {
  // A reach of 7 gives the steps -7 to 7, so 15 by 15 or 225 blocks; a reach of 24 gives 49 by 49,
  // or 2401.
  const steps = Array.from({ length: 2 * reach + 1 }, (_, step) => step - reach)
  const [east, north] = [Math.round(longitude / meshWidth), Math.round(latitude / meshHeight)]
  return steps.flatMap((right) => steps.map((up) => placeInBlock(city, east + right, north + up)))
}

/**
 * Each distance is measured once, before sorting, and the array passed in keeps its order.
 */
const nearestFirst = (places: Place[], to: LatLng) =>
  places
    .map((place) => ({ place, metres: metresBetween(place, to) }))
    .sort((one, other) => one.metres - other.metres)
    .map(({ place }) => place)

/**
 * Landmarks pass even where the mesh has water at their position; only blocks are tested.
 */
const onLand = (place: Place) => !place.id.startsWith('B') || !isInWater(place)

/** Nearest first; none outside the brand's cities. */
export function placesAround(position: LatLng, radius: number): Place[] {
  const city = cityAt(position)
  if (!city) return []
  // Blocks reach just 7 steps each way, so beyond that a larger radius can add nothing but
  // landmarks of the same city.
  const all = [...landmarksOf(city), ...blocksAround(city, position, 7)]
  return nearestFirst(all, position).filter(
    (place) => metresBetween(place, position) <= radius && onLand(place),
  )
}

/**
 * Filled at the first search in a city and never renewed. Callers share the array and must not
 * change it.
 */
const registers = new Map<City, Place[]>()

/** All that can be searched for in a city: its landmarks, then its streets, then the blocks from the middle out. */
function register(city: City): Place[] {
  const known = registers.get(city)
  if (known) return known
  const blocks = nearestFirst(blocksAround(city, city, 24), city).filter(onLand)
  const streets = new Map<string, Place>()
  for (const place of blocks) {
    const name = place.address.replace(/\d+号$/, '')
    // The blocks come nearest first, so a street takes its position and district from its block
    // closest to the middle of the city. Later blocks on it are passed over.
    if (!streets.has(name))
      streets.set(name, { ...place, id: `S${place.id}`, name, address: place.district, kind: streetKind })
  }
  const all = [...landmarksOf(city), ...streets.values(), ...blocks]
  registers.set(city, all)
  return all
}

/** Places that bear every word, those that bear them in their name first. */
export function searchPlaces(city: City, keywords: string): Place[] {
  // Blank input leaves no words and finds nothing; without the check below, every() on an empty
  // list would match the whole register.
  const words = keywords.split(/\s+/).filter(Boolean)
  if (words.length === 0) return []
  const bears = (text: string) => words.every((word) => text.includes(word))
  // The three texts are joined without a gap, so a word may run across them: 黄浦区福州路 finds 锦福苑.
  const found = register(city).filter(({ name, district, address }) => bears(district + address + name))
  // Both filters keep the register's order within their group.
  return [...found.filter(({ name }) => bears(name)), ...found.filter(({ name }) => !bears(name))]
}

/** The place that a whole address names, as "上海市黄浦区福州路12". */
export function placeOfAddress(text: string): Place | undefined {
  const city = cities.find(({ name }) => text.includes(`${name}市`))
  // For 上海市黄浦区福州路12 this leaves 福州路12, which a place named 福州路 matches whatever number follows.
  // Without 区, lastIndexOf gives -1 and the whole text stays.
  const rest = text.slice(text.lastIndexOf('区') + 1)
  return city && register(city).find(({ name }) => rest.startsWith(name))
}
