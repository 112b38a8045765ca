import type { Experiment } from '@/common/network/ab/abTestApi'
import { seeded } from '../model/random'
import type { ApiFamily } from './family'

const experiments = [
  'mealSubButtonAB',
  'mealPizzaOpenAB',
  'tierUpgradeOrRetainAB',
  'rewardPointsAB',
  'benefitAB',
  'cashierPopUpExit',
]

/** Nobody is asked at the start which store is to deliver; with version "1" everybody would be. */
const settled = { slefStoreAutoPopAB: { slefStoreAutoPopABFunc: { version: '2' } } }

/** Half are in the first group, but few go without an order's gifts: of the seeded members, the second. */
const firstGroupShares: Record<string, number | undefined> = { benefitAB: 0.1 }

/** The group of a customer, or else of a phone; who is in a group stays in it. */
function placeIn(experiment: string, { userCode, deviceId }: Record<string, unknown>): Experiment {
  const share = firstGroupShares[experiment] ?? 0.5
  const version = seeded(`${userCode || deviceId} ${experiment}`)() < share ? '1' : '2'
  return { version, timeout: 3600, abTestId: experiment, bigData: `${experiment}_${version}` }
}

/** The platform that splits the customers, for apps that try something out; tests have a host of their own. */
export const abTestApi: ApiFamily = {
  bases: ['abtest/abtestplatform/api', 'zdkplatform/abtestplatform/api'],
  failure: ({ code, message }) => ({ code, msg: message }),
  routes: {
    'POST /abtest/qv/bundle/router': ({ params }) => {
      const places = experiments.map((name) => [name, { [`${name}Func`]: placeIn(name, params) }])
      return { data: { abTest: { ...Object.fromEntries(places), ...settled } } }
    },
  },
}
