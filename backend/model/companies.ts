import type { DeliveryAddress } from '@/qv/address/core/wire'
import type { EnterpriseRecord, MealSubsidy, TrialAddress } from '@/qv/enterprise/api/wire'
import { findCity } from './cities'
import type { Member } from './members'
import type { Payments } from './payments'

/** Where a company has its food brought, or where a community lies. */
interface CompanyAddress {
  id: string
  /** The place or street. */
  place: string
  /** House, floor and room. */
  room: string
  gbCityCode: string
  latitude: number
  longitude: number
}

export interface Company {
  code: string
  name: string
  gbCityCode: string
  /** Looks after its guests with a service of its own. */
  isVIP?: boolean
  /** What it has switched on. With "enterprisePay" it pays a part of its people's meals. */
  modules: string[]
  /** What it gives a new member of its staff for meals, in fen. */
  allowance: number
  addresses: CompanyAddress[]
  /** The company that this is a branch of. */
  parent?: Company
  /** People order to their homes here, and need not belong to it. */
  isCommunity?: boolean
}

export interface Application {
  status: 'submitted' | 'approving' | 'success' | 'fail'
  at: number
  /** What was written into the form. */
  form: Record<string, unknown>
  reason?: string
}

interface Membership {
  company: Company
  addressId: string
}

interface Sketch extends Partial<Pick<Company, 'isVIP' | 'modules' | 'allowance' | 'isCommunity'>> {
  code: string
  name: string
  /** The parent's code. */
  of?: string
  /** City code, place, room, latitude and longitude. */
  places: string[]
}

const lujiazui = '310100 浦东新区陆家嘴环路1366号 21层前台 31.23954 121.50371'

const sketches: Sketch[] = [
  {
    code: 'ENT10001',
    name: '云帆科技有限公司',
    isVIP: true,
    modules: ['enterprisePay'],
    allowance: 3000,
    places: [lujiazui, '310100 黄浦区人民大道120号 8层茶水间 31.2304 121.4737'],
  },
  {
    code: 'ENT10002',
    of: 'ENT10001',
    name: '云帆科技（杭州）分公司',
    modules: ['enterprisePay'],
    allowance: 2500,
    places: ['330100 上城区湖滨路28号 5层前台 30.2565 120.1627'],
  },
  {
    code: 'ENT10003',
    of: 'ENT10001',
    name: '云帆科技（徐汇）研发中心',
    modules: ['enterprisePay'],
    allowance: 3000,
    places: ['310100 徐汇区虹桥路1号 12层休息区 31.1948 121.4365'],
  },
  {
    code: 'ENT10004',
    name: '青禾文化传播有限公司',
    places: ['310100 黄浦区福州路390号 2号楼301室 31.23518 121.48042'],
  },
  {
    code: 'ENT10005',
    name: 'Torch.Lab 设计事务所',
    modules: ['enterprisePay'],
    allowance: 2000,
    places: ['310100 静安区南京西路1686号 3层 31.2235 121.4466'],
  },
  {
    code: 'ENT10006',
    name: '金陵云谷信息技术有限公司',
    places: ['320100 秦淮区中山路1号 17层 32.0415 118.7781'],
  },
  {
    code: 'ENT10007',
    name: '远山测绘研究院',
    places: ['310100 松江区外青松公路9258号 主楼 31.09429 121.19608'],
  },
  { code: 'c0ffee5e2d4b4a7f9b1e6c3d8a7f4e21', name: 'Torvanel 社区专送', isCommunity: true, places: [] },
]

function companiesOf(rows: Sketch[]): Company[] {
  const made = new Map<string, Company>()
  for (const { places, of, modules = [], allowance = 0, ...sketch } of rows) {
    const addresses = places.map((row, index) => {
      const [gbCityCode, place, room, latitude, longitude] = row.split(' ')
      const position = { latitude: Number(latitude), longitude: Number(longitude) }
      return { id: `${sketch.code}-${index + 1}`, gbCityCode, place, room, ...position }
    })
    const gbCityCode = addresses[0]?.gbCityCode ?? '310100'
    made.set(sketch.code, {
      ...sketch,
      modules,
      allowance,
      addresses,
      gbCityCode,
      parent: of ? made.get(of) : undefined,
    })
  }
  return [...made.values()]
}

/** The companies and communities that the chain delivers to as such, and who belongs to which. */
export class Companies {
  readonly all = companiesOf(sketches)
  /** What companies have applied with, by the member who did. */
  readonly applications = new Map<Member, Application>()
  private readonly memberships = new Map<Member, Membership>()
  /** What an employer has given, and the member has not spent, while the member is elsewhere. */
  private readonly kept = new Map<string, number>()
  private readonly communityAddresses = new Map<Member, TrialAddress[]>()
  private addressesAdded = 0

  constructor(private readonly payments: Payments) {}

  find(code: unknown): Company | undefined {
    return this.all.find((company) => company.code === code)
  }

  branchesOf(company: Company): Company[] {
    return this.all.filter(({ parent }) => parent === company)
  }

  /** By words of the name, in any letter case; branches stand under their parent. */
  search(words: string, gbCityCode?: string): Company[] {
    const sought = words.trim().toLowerCase()
    if (!sought) return []
    const isIn = (company: Company) => !gbCityCode || company.gbCityCode === gbCityCode
    return this.all.filter(
      (company) =>
        !company.parent &&
        !company.isCommunity &&
        company.name.toLowerCase().includes(sought) &&
        [company, ...this.branchesOf(company)].some(isIn),
    )
  }

  companyOf(member: Member): Company | undefined {
    return this.memberships.get(member)?.company
  }

  /** The address that the member has joined with, or another one of the company's. */
  addressOf(member: Member, id?: unknown): CompanyAddress | undefined {
    const { company, addressId } = this.memberships.get(member) ?? {}
    return company?.addresses.find((address) => address.id === (id || addressId))
  }

  /** One of the company's addresses as an order's, with the member as its receiver. */
  addressRecord(member: Member, id: unknown): DeliveryAddress | undefined {
    const address = this.addressOf(member, id)
    return address && companyAddressRecord(address, member)
  }

  communityAddressRecord(member: Member, id: unknown): DeliveryAddress | undefined {
    const found = this.addressesInCommunity(member).find(({ addressId }) => addressId === id)
    if (!found) return
    const { addressId, mainAddress, supplementalAddress = '', lng, lat, gbCityCode = '' } = found
    return {
      id: addressId,
      name: found.name ?? member.name,
      phone: found.phone ?? member.phone,
      gender: found.gender ?? 0,
      mainAddress,
      supplementalAddress,
      address: mainAddress + supplementalAddress,
      gbCityCode,
      longitude: lng,
      latitude: lat,
    }
  }

  paysFor(member: Member): boolean {
    return this.companyOf(member)?.modules.includes('enterprisePay') ?? false
  }

  /** The allowance is given once; who comes back finds what was left of it. */
  join(member: Member, company: Company, addressId?: unknown) {
    const before = this.companyOf(member)
    const address = company.addresses.find(({ id }) => id === addressId) ?? company.addresses[0]
    if (before !== company) {
      this.leave(member)
      const key = `${company.code} ${member.userCode}`
      this.payments.walletOf(member).mealAllowance += this.kept.get(key) ?? company.allowance
    }
    this.memberships.set(member, { company, addressId: address?.id ?? '' })
  }

  leave(member: Member) {
    const company = this.companyOf(member)
    if (!company) return
    const wallet = this.payments.wallet(member)
    this.kept.set(`${company.code} ${member.userCode}`, wallet.mealAllowance)
    wallet.mealAllowance = 0
    this.memberships.delete(member)
  }

  subsidyOf(member: Member): MealSubsidy {
    return { balance: this.paysFor(member) ? this.payments.wallet(member).mealAllowance : 0 }
  }

  // Communities

  addressesInCommunity(member: Member): TrialAddress[] {
    return this.communityAddresses.get(member) ?? []
  }

  /** Takes the place of the one with the same id. */
  saveCommunityAddress(member: Member, address: Omit<TrialAddress, 'addressId'> & { addressId?: string }) {
    const { addressId = `${member.userCode}-C${++this.addressesAdded}` } = address
    const saved = { ...address, addressId }
    const others = this.addressesInCommunity(member)
    const isNew = !others.some((each) => each.addressId === addressId)
    this.communityAddresses.set(
      member,
      isNew ? [...others, saved] : others.map((each) => (each.addressId === addressId ? saved : each)),
    )
    return saved
  }

  deleteCommunityAddress(member: Member, id: unknown) {
    const rest = this.addressesInCommunity(member).filter(({ addressId }) => addressId !== id)
    this.communityAddresses.set(member, rest)
  }

  makeDefault(member: Member, id: unknown) {
    const all = this.addressesInCommunity(member)
    this.communityAddresses.set(
      member,
      all.map((address) => ({ ...address, isDefault: address.addressId === id ? 1 : 0 })),
    )
  }

  // What the app is told

  /** With the member's name and phone on its addresses, as they will stand on the bag. */
  recordOf(company: Company, member?: Member): EnterpriseRecord {
    const city = findCity(company.gbCityCode)
    const { addressId } = (member && this.memberships.get(member)) ?? {}
    const branches = this.branchesOf(company)
    return {
      enterpriseCode: company.code,
      enterpriseName: company.name,
      isVIP: company.isVIP ?? false,
      gbCityCode: company.gbCityCode,
      cityName: city?.name,
      addressList: company.addresses.map((address) => companyAddressRecord(address, member)),
      addressId: member && this.companyOf(member) === company ? addressId : undefined,
      ...(branches.length > 0 && {
        subEnterpriseList: branches.map((branch) => this.recordOf(branch, member)),
      }),
    }
  }
}

export function companyAddressRecord(address: CompanyAddress, member?: Member) {
  const city = findCity(address.gbCityCode)
  return {
    id: address.id,
    name: member?.name ?? '',
    phone: member?.phone ?? '',
    gender: member?.gender ?? 0,
    mainAddress: address.place,
    supplementalAddress: address.room,
    address: address.place + address.room,
    addrType: 1,
    cityCode: city?.code,
    cityName: city?.name,
    gbCityCode: address.gbCityCode,
    latitude: address.latitude,
    longitude: address.longitude,
  }
}
