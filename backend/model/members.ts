interface Address {
  id: string
  name: string
  phone: string
  gender: 0 | 1 | 2
  /** The place or street. */
  place: string
  /** House, floor and room. */
  room: string
  gbCityCode: string
  latitude: number
  longitude: number
  label: '家' | '公司' | '学校' | ''
  changedAt: number
}

export interface Coupon {
  code: string
  activityId: string
  name: string
  /** What it takes off, in fen; nothing for a gift. */
  value: number
  /** The order must be worth this much, in fen. */
  from: number
  rule: string
  channels: ('Delivery' | 'CarryOut' | 'PreOrder')[]
  validFrom: number
  validUntil: number
}

export interface Member {
  /** The member's number, as printed on the member code. */
  userCode: string
  phone: string
  name: string
  email: string
  gender: 0 | 1 | 2
  /** The account of a chat app that is linked to this one. */
  unionId?: string
  /** From 1 to 4. */
  level: number
  points: number
  registeredAt: number
  /** Until when the paid membership card runs. */
  cardUntil?: number
  addresses: Address[]
  coupons: Coupon[]
  favouriteStores: string[]
}

const day = 24 * 3_600_000

const offers: [activityId: string, name: string, yuan: number, from: number, days: number, rule: string][] = [
  ['C1001', '满100减20元券', 20, 100, 14, '外送、外带、堂食均可使用，不与其他优惠同享'],
  ['C1002', '比萨立减15元券', 15, 60, 7, '限购买任意招牌比萨时使用'],
  ['C1003', '免费小食兑换券', 0, 0, 30, '任意消费可兑换黄金薯条一份'],
  ['C1004', '生日专享50元券', 50, 150, 30, '生日当月有效，限本人使用'],
  ['C1005', '免外送费券', 9, 0, 3, '仅限外送订单使用'],
  ['C1006', '周末双人餐8折券', 28, 139, 5, '周六、周日使用'],
]

const couponsOf = (userCode: string, now: number, which: number[]): Coupon[] =>
  which.map((index) => {
    const [activityId, name, yuan, from, days, rule] = offers[index]
    return {
      code: `${userCode}${activityId}`,
      activityId,
      name,
      value: yuan * 100,
      from: from * 100,
      rule,
      channels: activityId === 'C1005' ? ['Delivery'] : ['Delivery', 'CarryOut', 'PreOrder'],
      validFrom: now - day,
      validUntil: now + days * day,
    }
  })

type Place = [
  label: Address['label'],
  place: string,
  room: string,
  gbCityCode: string,
  latitude: number,
  longitude: number,
]

const home: Record<string, Place> = {
  上海: ['家', '黄浦区福州路390号锦福苑', '3号楼602室', '310100', 31.23518, 121.48042],
  杭州: ['家', '上城区解放路156号湖畔花园', '2幢1单元801室', '330100', 30.25187, 120.17243],
  南京: ['家', '秦淮区太平南路211号文昌公寓', '5栋1203室', '320100', 32.03826, 118.79215],
}
const work: Record<string, Place> = {
  上海: ['公司', '浦东新区陆家嘴环路1366号', '21层2106室', '310100', 31.23954, 121.50371],
  杭州: ['公司', '滨江区网商路599号', 'B座9层', '330100', 30.18987, 120.19084],
  南京: ['学校', '栖霞区文苑路9号', '北区宿舍12栋', '320100', 32.10418, 118.92845],
}

/** What is told of a member; what is not told a new one lacks. */
interface Sketch {
  name: string
  gender?: 1 | 2
  level?: number
  points?: number
  years?: number
  places?: Place[]
  coupons?: number[]
  card?: boolean
  favourites?: string[]
}

const sketches: Sketch[] = [
  {
    name: '林晓',
    gender: 2,
    level: 4,
    points: 8640,
    years: 6,
    places: [home.上海, work.上海],
    coupons: [0, 1, 2, 3, 4, 5],
    card: true,
    favourites: ['SHA001', 'SHA003'],
  },
  {
    name: '陈宇航',
    gender: 1,
    level: 3,
    points: 3215,
    years: 4,
    places: [home.杭州, work.杭州],
    coupons: [0, 1, 4],
    favourites: ['HGH001'],
  },
  {
    name: '王思琪',
    gender: 2,
    level: 2,
    points: 960,
    years: 2,
    places: [home.南京, work.南京, work.上海],
    coupons: [1, 2],
    card: true,
    favourites: ['NKG001'],
  },
  {
    name: '赵一鸣',
    gender: 1,
    points: 120,
    years: 1,
    places: [work.上海],
    coupons: [2],
  },
  { name: '周小满' },
]

/** Everyone who ever signed in; the first five are there from the start. */
export class Members {
  private readonly byPhone = new Map<string, Member>()

  constructor(private readonly now: () => number) {
    for (const [index, sketch] of sketches.entries()) this.enrol(`1380000000${index + 1}`, sketch)
  }

  find(phone: string): Member | undefined {
    return this.byPhone.get(phone)
  }

  /** A new member, who has nothing yet but a coupon of welcome. */
  join(phone: string): Member {
    return this.enrol(phone, { name: `会员${phone.slice(-4)}`, coupons: [0] })
  }

  private enrol(phone: string, sketch: Sketch): Member {
    const { name, gender = 0, level = 1, points = 0, years = 0, card } = sketch
    const { places = [], coupons = [], favourites = [] } = sketch
    const now = this.now()
    const userCode = `QV${100001 + this.byPhone.size}`
    const member: Member = {
      userCode,
      phone,
      name,
      email: `${userCode.toLowerCase()}@example.com`,
      gender,
      unionId: `union-${userCode}`,
      level,
      points,
      registeredAt: now - years * 365 * day,
      cardUntil: card ? now + 90 * day : undefined,
      addresses: places.map(([label, place, room, gbCityCode, latitude, longitude], index) => ({
        id: `${userCode}-${index + 1}`,
        name,
        phone,
        gender,
        place,
        room,
        gbCityCode,
        latitude,
        longitude,
        label,
        changedAt: now - index * day,
      })),
      coupons: couponsOf(userCode, now, coupons),
      favouriteStores: [...favourites],
    }
    this.byPhone.set(phone, member)
    return member
  }
}
