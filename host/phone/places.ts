/**
 * Lists the places where the phone can be set to stand, each with its coordinates and its city.
 * The cities share one object among their spots, which placesOf builds from short tuples.
 */
interface City {
  name: string
  /** The brand's own code. */
  code: string
  /** The national code. */
  gbCode: string
}

/** Where the phone can be. */
export interface Place {
  name: string
  city: City
  latitude: number
  longitude: number
}

type Spot = [name: string, latitude: number, longitude: number]

const placesOf = (city: City, spots: Spot[]) =>
  spots.map(([name, latitude, longitude]): Place => ({ name, city, latitude, longitude }))

/**
 * The settings start with the first entry, and granting the location chooses it again. Places are
 * looked up by name, so names must stay unique.
 */
export const places: readonly Place[] = [
  ...placesOf({ name: '上海', code: '00010', gbCode: '310100' }, [
    ['人民广场', 31.2304, 121.4737],
    ['静安寺', 31.2235, 121.4466],
    ['陆家嘴', 31.2397, 121.4998],
    ['徐家汇', 31.1948, 121.4365],
  ]),
  ...placesOf({ name: '杭州', code: '00021', gbCode: '330100' }, [
    ['武林广场', 30.2741, 120.1621],
    ['西湖湖滨', 30.2565, 120.1627],
    ['钱江新城', 30.2461, 120.2108],
  ]),
  ...placesOf({ name: '南京', code: '00025', gbCode: '320100' }, [
    ['新街口', 32.0415, 118.7781],
    ['夫子庙', 32.0206, 118.7889],
    ['南京南站', 31.9689, 118.7972],
  ]),
]
