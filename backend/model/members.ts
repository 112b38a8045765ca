import { day } from '@/common/base-core/utilities/durations'
import type { Gathered, LevelChange } from './levels'
import type { Coupon } from './offers/couponCatalogue'
import { issue } from './offers/issue'
import type { Deduction } from './offers/vGold'
import type { SignIn } from './signIns'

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
  levelChange?: LevelChange
  /** What counted towards the next level before the first of the member's orders, which are counted themselves. */
  gathered: Gathered[]
  /** A picture that the member chose. */
  headImg?: string
  /** As "2001-02-28". */
  birthday?: string
  points: number
  registeredAt: number
  /** Until when the paid membership card runs. */
  cardUntil?: number
  /** Until when the card that makes deliveries free runs. */
  deliveryCardUntil?: number
  /** Every packet that was ever drawn for V-gold. */
  vGoldPackets?: Deduction[]
  addresses: Address[]
  /** All that the member ever had. */
  coupons: Coupon[]
  couponsIssued: number
  favouriteStores: string[]
  /** The app must not recommend by what it knows of the member. */
  refusesRecommendations?: boolean
  /** Tags that the app must not recommend by. */
  stoppedTags?: string[]
  /** What was ordered before no longer makes tags. */
  tagsSince?: number
  /** The last time that the member has set a password for the balance. */
  passwordSetAt?: number
  /** Where the mall sends its goods. */
  mallAddresses?: Address[]
  /** The days on which the member has signed in, oldest first. */
  signIns?: SignIn[]
  /** The member wants to be reminded of the daily sign-in. */
  wantsSignReminder?: boolean
  /** Has joined the brand's chat group. */
  inChatGroup?: boolean
}

/** Somebody who has ordered without signing in. */
export const guestMember = (): Member => ({
  userCode: '',
  phone: '',
  name: '顾客',
  email: '',
  gender: 0,
  level: 0,
  gathered: [],
  points: 0,
  registeredAt: 0,
  addresses: [],
  coupons: [],
  couponsIssued: 0,
  favouriteStores: [],
})

export const holdsCard = (member: Member | undefined, now: number) => (member?.cardUntil ?? 0) > now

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
  /** By their activities. */
  coupons?: string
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
    coupons: 'C1001 C1002 C1003 C1004 C1005 C1006 C1007 C1008 C1010 R1001 R1002 B1001 B1002',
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
    coupons: 'C1001 C1002 C1005 C1009 R1001 B1001',
    favourites: ['HGH001'],
  },
  {
    name: '王思琪',
    gender: 2,
    level: 2,
    points: 960,
    years: 2,
    places: [home.南京, work.南京, work.上海],
    coupons: 'C1002 C1003 C1012',
    card: true,
    favourites: ['NKG001'],
  },
  {
    name: '赵一鸣',
    gender: 1,
    points: 120,
    years: 1,
    places: [work.上海],
    coupons: 'C1003 C1011',
  },
  { name: '周小满' },
]

/** Everyone who ever signed in; the first five are there from the start. */
export class Members {
  private readonly byPhone = new Map<string, Member>()
  private enrolled = 0

  constructor(private readonly now: () => number) {
    for (const [index, sketch] of sketches.entries()) this.enrol(`1380000000${index + 1}`, sketch)
  }

  find(phone: string): Member | undefined {
    return this.byPhone.get(phone)
  }

  /** A new member, who has nothing yet but a coupon of welcome. */
  join(phone: string): Member {
    return this.enrol(phone, { name: `会员${phone.slice(-4)}`, coupons: 'C1001' })
  }

  /** Whoever signs in with the phone afterwards is a new member. */
  remove({ phone }: Member) {
    this.byPhone.delete(phone)
  }

  private enrol(phone: string, sketch: Sketch): Member {
    const { name, gender = 0, level = 1, points = 0, years = 0, card } = sketch
    const { places = [], coupons, favourites = [] } = sketch
    const now = this.now()
    const userCode = `QV${100001 + this.enrolled++}`
    const member: Member = {
      userCode,
      phone,
      name,
      email: `${userCode.toLowerCase()}@example.com`,
      gender,
      unionId: `union-${userCode}`,
      level,
      gathered: [],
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
      coupons: [],
      couponsIssued: 0,
      favouriteStores: [...favourites],
    }
    for (const activityId of coupons?.split(' ') ?? []) issue(member, activityId, now)
    this.byPhone.set(phone, member)
    return member
  }
}
