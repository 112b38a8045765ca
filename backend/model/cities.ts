import { metresBetween } from '@/platform/geo'
import type { Position } from '@/qv/stores/core/wire'

export interface City extends Position {
  /** The brand's own code. */
  code: string
  /** The national code. */
  gbCode: string
  name: string
  nameEn: string
  province: string
  /** The one in the middle first, then those to its east, north, west and south. */
  districts: string[]
}

const rows = [
  '00010 310100 上海 SHANGHAI 31.230416 121.473701 上海市 黄浦区 浦东新区 虹口区 长宁区 徐汇区',
  '00021 330100 杭州 HANGZHOU 30.274085 120.15507 浙江省 拱墅区 上城区 余杭区 西湖区 滨江区',
  '00025 320100 南京 NANJING 32.060255 118.796877 江苏省 玄武区 栖霞区 鼓楼区 建邺区 秦淮区',
  '00013 110100 北京 BEIJING 39.90403 116.407526 北京市 东城区 朝阳区 海淀区 西城区 丰台区',
  '00031 440100 广州 GUANGZHOU 23.129163 113.264435 广东省 越秀区 天河区 白云区 荔湾区 海珠区',
  '00032 440300 深圳 SHENZHEN 22.543096 114.057865 广东省 福田区 罗湖区 龙华区 南山区 福田区',
  '00041 510100 成都 CHENGDU 30.65984 104.06573 四川省 锦江区 成华区 金牛区 青羊区 武侯区',
  '00042 500100 重庆 CHONGQING 29.563009 106.551556 重庆市 渝中区 南岸区 江北区 沙坪坝区 九龙坡区',
  '00051 420100 武汉 WUHAN 30.593099 114.305393 湖北省 江岸区 武昌区 黄陂区 江汉区 汉阳区',
  '00052 430100 长沙 CHANGSHA 28.194104 112.976993 湖南省 芙蓉区 雨花区 开福区 岳麓区 天心区',
  '00026 320500 苏州 SUZHOU 31.298886 120.585316 江苏省 姑苏区 工业园区 相城区 虎丘区 吴中区',
  '00014 120100 天津 TIANJIN 39.125596 117.190182 天津市 和平区 河东区 河北区 南开区 河西区',
  '00061 610100 西安 XIAN 34.259431 108.94702 陕西省 碑林区 新城区 未央区 莲湖区 雁塔区',
  '00071 370200 青岛 QINGDAO 36.087082 120.38264 山东省 市北区 崂山区 李沧区 黄岛区 市南区',
  '00081 350200 厦门 XIAMEN 24.479834 118.089425 福建省 思明区 翔安区 湖里区 海沧区 思明区',
  '00091 210200 大连 DALIAN 38.914003 121.614682 辽宁省 西岗区 中山区 甘井子区 沙河口区 中山区',
  '00043 530100 昆明 KUNMING 25.040609 102.712251 云南省 五华区 官渡区 盘龙区 西山区 呈贡区',
  '00053 410100 郑州 ZHENGZHOU 34.757975 113.665412 河南省 管城区 金水区 惠济区 中原区 二七区',
  '00055 460200 三亚 SANYA 18.252847 109.511909 海南省 吉阳区 海棠区 天涯区 崖州区 天涯区',
]

export const cities = rows.map((row): City => {
  const [code, gbCode, name, nameEn, latitude, longitude, province, ...districts] = row.split(' ')
  return { code, gbCode, name, nameEn, latitude: +latitude, longitude: +longitude, province, districts }
})

/** By either of its codes or by its name. */
export const findCity = (key: unknown): City | undefined =>
  cities.find(({ code, gbCode, name }) => [code, gbCode, name, `${name}市`].includes(String(key)))

const cityRadius = 70_000

export function cityAt(position: Position): City | undefined {
  const away = (city: City) => metresBetween(city, position)
  return cities.filter((city) => away(city) <= cityRadius).sort((one, other) => away(one) - away(other))[0]
}

export function districtAt(city: City, position: Position): string {
  const [middle, east, north, west, south] = city.districts
  if (metresBetween(city, position) < 2000) return middle
  const [up, right] = [position.latitude - city.latitude, position.longitude - city.longitude]
  if (Math.abs(right) > Math.abs(up) * 1.2) return right > 0 ? east : west
  return up > 0 ? north : south
}
