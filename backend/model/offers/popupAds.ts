import type { AdRecord } from '@/common/ad-popup/ad'
import type { AdKinds } from '@/common/ad-popup/adFiles'

/** "0" for all cities, a city, or one of its stores: "320100_NKG001". */
type Scope = string

/** What is asked of a service when a place's file says so, and not for everybody. */
interface ChosenAds {
  /** For whom the campaign side has picked something. */
  people?: AdRecord[]
  members?: AdRecord[]
  recommended?: AdRecord
  /** For the customers of an experiment, by place and city. */
  experiments: Record<`${string} ${string}`, AdRecord | undefined>
}

/** The ads that lie over the app's pages: the files of each place, and those that are chosen for one customer. */
export class PopupAds {
  readonly chosen: ChosenAds = { experiments: {} }
  private version = 0
  private readonly places = new Map<string, Map<Scope, AdKinds>>()

  /** Publishes what a place shows, by default to everybody. The new version is there for all scopes of the place. */
  publish(place: string, ads: AdKinds, scope: Scope = '0') {
    this.version++
    this.places.set(place, new Map(this.places.get(place)).set(scope, ads))
  }

  index(place: string) {
    const scopes = this.places.get(place)
    if (!scopes) return {}
    const scopeGb: Record<string, string[]> = {}
    for (const scope of scopes.keys()) {
      const [city, store = '0'] = scope.split('_')
      scopeGb[city] = [...(scopeGb[city] ?? []), store]
    }
    return { [place]: { version: String(this.version), scopeGb } }
  }

  file = (place: string, scope: Scope, version: string): { data: AdKinds } | undefined => {
    const data = version === String(this.version) ? this.places.get(place)?.get(scope) : undefined
    return data && { data }
  }
}
