export interface City {
  /** The brand's own code. */
  code: string
  /** The national code. */
  gbCode: string
  name: string
  nameEn: string
  latitude: number
  longitude: number
}

const city = (
  code: string,
  gbCode: string,
  name: string,
  nameEn: string,
  latitude: number,
  longitude: number,
): City => ({
  code,
  gbCode,
  name,
  nameEn,
  latitude,
  longitude,
})

export const cities = [
  city('00010', '310100', '上海', 'SHANGHAI', 31.230416, 121.473701),
  city('00021', '330100', '杭州', 'HANGZHOU', 30.274085, 120.15507),
  city('00025', '320100', '南京', 'NANJING', 32.060255, 118.796877),
]
