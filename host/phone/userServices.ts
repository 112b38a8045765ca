import type { HalfScreenAnswer, HostModules, HostUser } from '@/platform/host/contract'
import { currentPlace, settings } from './settings'
import { ask } from './sheets'
import { checkTokens, keepUser, otherBrands, signOut, user } from './user'

type Services = Pick<HostModules, 'UserService' | 'UserAuthService' | 'UnitedUserService'>

/** The code of this app's own brand among the maker's. */
const mainBrand = 'QV'

const isMain = (brand: string | undefined) => !brand || brand === mainBrand

function usersOf(brands: string[]): Record<string, HostUser | null> {
  return Object.fromEntries(
    brands.map((brand) => [brand, (isMain(brand) ? user.get() : otherBrands.get(brand)) ?? null]),
  )
}

/** Who signs in at another brand is a member of this one too. */
function signedInAt(brand: string, member: HostUser): Record<string, HostUser> {
  if (!isMain(brand)) otherBrands.set(brand, member)
  return { [mainBrand]: member, ...Object.fromEntries(otherBrands) }
}

let running: Promise<HostUser | 'skipped' | null> | undefined

/** The bundles share the phone's one login: who asks while it is open waits for its outcome. */
async function login(half: boolean, withSkip = false): Promise<HostUser | 'skipped' | null> {
  running ??= ask('login', { title: '登录', half, withSkip }).finally(() => {
    running = undefined
  })
  return running
}

async function halfScreenLogin(
  withSkip: boolean,
  shape: (member: HostUser) => unknown,
): Promise<HalfScreenAnswer> {
  const outcome = await login(true, withSkip)
  if (outcome === 'skipped') return { code: 1 }
  return outcome ? { code: 0, data: shape(outcome) } : { code: -1 }
}

export const userServices: Services = {
  UserService: {
    getUser: async () => user.get(),
    async getCity() {
      const place = currentPlace()
      if (!place) throw new Error('不知道顾客在哪个城市')
      return [place.city.code, place.city.name, '', place.city.gbCode]
    },
    logout: signOut,
  },
  UserAuthService: {
    async login() {
      const outcome = await login(false)
      return outcome === 'skipped' ? null : outcome
    },
    immediateLogin: ({ showSkipButton }) => halfScreenLogin(showSkipButton, (member) => member),
  },
  UnitedUserService: {
    isEnabled: () => settings.get().unitedUser,
    getUsersByBrands: async ({ brands }) => usersOf(brands),
    immediateLoginByBrand: ({ brand = mainBrand, showSkipButton }) =>
      halfScreenLogin(showSkipButton, (member) => signedInAt(brand, member)),
    async loginByBrand({ brand = mainBrand }) {
      const outcome = await login(false)
      return outcome && outcome !== 'skipped' ? { data: signedInAt(brand, outcome) } : {}
    },
    logout: signOut,
    async setUserByBrand({ brand, user: member }) {
      if (isMain(brand)) keepUser(member)
      else otherBrands.set(brand, member)
      return true
    },
    removeUserBySubBrand: async ({ brand }) => otherBrands.delete(brand),
    checkTokenByBrands: ({ tokens }) => checkTokens(tokens),
    async wxLoginByCode() {
      const member = user.get()
      return member ? { mainBrandData: member } : {}
    },
  },
}
