import { clamp } from '@/common/base-core/number'
import { type LatLng, metresBetween } from '@/platform/geo'
import { cities } from './cities'
import { oneOf, seeded } from './random'

/**
 * The made-up town that lies everywhere: a net of streets, gently bent, with a block in each mesh. The map's
 * tiles draw it and the place search names it, so that the two agree. Streets are counted to the east and north.
 */

export const meshWidth = 0.0028
export const meshHeight = 0.0024
/** By how many meshes a crossing may lie beside its place in a straight net. */
export const bend = 2

const unevenness = (street: number) => 0.22 * Math.sin(street * 2.4) + 0.1 * Math.sin(street * 5.1)

/** Between whole numbers lie the points inside a block. */
export function pointOf(east: number, north: number): LatLng {
  const [column, row] = [Math.floor(east), Math.floor(north)]
  const spaced = (street: number, part: number) =>
    street + part + unevenness(street) * (1 - part) + unevenness(street + 1) * part
  const [x, y] = [spaced(column, east - column), spaced(row, north - row)]
  return {
    longitude: (x + 0.9 * Math.sin(y / 4.3) + 0.3 * Math.sin(y / 1.9 + x / 5)) * meshWidth,
    latitude: (y + 1.1 * Math.sin(x / 5.2) + 0.25 * Math.sin(x / 2.1 - y / 6)) * meshHeight,
  }
}

const names = {
  eastWest:
    '福州,延安,复兴,建国,长乐,永嘉,新华,人民,文昌,康定,武定,海宁,天目,云锦,龙华,安远,金陵,汉口,九江,凤阳,青年,解放,春晖',
  northSouth:
    '中山,瑞金,茂名,常德,江宁,乌镇,东方,民生,太平,华山,衡山,思南,黄河,玉兰,梧桐,银城,朝阳,学院,光明,和平,望江,迎春,桂林',
}

export function streetName(way: keyof typeof names, street: number) {
  const all = names[way].split(',')
  return `${all[Math.abs(street) % all.length]}路`
}

const uses = ['homes', 'homes', 'homes', 'homes', 'homes', 'homes', 'offices', 'offices', 'offices'] as const
export type BlockUse = (typeof uses)[number] | 'shops' | 'park' | 'school' | 'hospital'

export function blockUse(east: number, north: number): BlockUse {
  const random = seeded(`block ${east} ${north}`)
  return oneOf(
    random,
    random() < 0.24 ? ['shops', 'shops', 'park', 'park', 'park', 'school', 'hospital'] : uses,
  )
}

/** A river, or a lake as a very short and wide one; its width in metres. */
interface Water {
  width: number
  course: LatLng[]
}

const water = (width: number, course: string): Water => ({
  width,
  course: course.split(' ').map((point) => {
    const [latitude, longitude] = point.split(',').map(Number)
    return { latitude, longitude }
  }),
})

const knownWaters: Record<string, Water[] | undefined> = {
  上海: [
    water(
      380,
      '31.02,121.48 31.1,121.46 31.175,121.468 31.19,121.48 31.198,121.495 31.21,121.506 31.222,121.505 31.231,121.497 31.239,121.4915 31.2465,121.4965 31.248,121.508 31.247,121.525 31.253,121.545 31.268,121.562 31.3,121.565 31.4,121.51',
    ),
    water(
      55,
      '31.24,121.3 31.222,121.37 31.228,121.4 31.226,121.42 31.24,121.435 31.2475,121.447 31.239,121.459 31.2395,121.474 31.2435,121.484 31.2435,121.4935',
    ),
  ],
  杭州: [
    water(2200, '30.238,120.145 30.245,120.143 30.252,120.146'),
    water(900, '30.12,120.1 30.19,120.13 30.205,120.165 30.228,120.2 30.26,120.24 30.29,120.3'),
  ],
  南京: [
    water(1200, '32.07,118.806 32.076,118.802 32.082,118.795'),
    water(60, '32.05,118.75 32.018,118.765 32.012,118.78 32.014,118.797 32.03,118.82 32.02,118.88'),
  ],
}

export const waters = cities.flatMap(({ name, latitude, longitude }): Water[] => {
  const course = Array.from({ length: 17 }, (_, step) => ({
    latitude: latitude - 0.016 + 0.005 * Math.sin(step * 1.3),
    longitude: longitude + (step - 8) * 0.015,
  }))
  return knownWaters[name] ?? [{ width: 160, course }]
})

function metresToLine(point: LatLng, from: LatLng, to: LatLng): number {
  const [north, east] = [to.latitude - from.latitude, to.longitude - from.longitude]
  const along = (point.latitude - from.latitude) * north + (point.longitude - from.longitude) * east
  const part = clamp(along / (north ** 2 + east ** 2), 0, 1)
  return metresBetween(point, {
    latitude: from.latitude + north * part,
    longitude: from.longitude + east * part,
  })
}

export const isInWater = (point: LatLng) =>
  waters.some(
    ({ width, course }) =>
      Math.abs(course[0].latitude - point.latitude) < 0.5 &&
      course.slice(1).some((to, index) => metresToLine(point, course[index], to) < width / 2 + 40),
  )
