import { seeded } from '../model/random'
import type { ApiFamily } from './family'

/** The experiments of the apps; version 1 is the group that sees nothing new. */
const experiments = [
  'mealSubButtonAB',
  'mealPizzaOpenAB',
  'tierUpgradeOrRetainAB',
  'rewardPointsAB',
  'benefitAB',
]

/** The platform that splits customers into groups; a customer, or else a phone, stays in its group. */
export const abTestApi: ApiFamily = {
  bases: ['abtest/abtestplatform/api'],
  failure: ({ code, message }) => ({ code, message }),
  routes: {
    'POST /abtest/qv/bundle/router': ({ params: { userCode, deviceId } }) => {
      const group = (name: string) => {
        const version = seeded(`${userCode || deviceId} ${name}`)() < 0.5 ? '1' : '2'
        return { version, timeout: 3600, abTestId: name, bigData: `${name}_${version}` }
      }
      return {
        data: {
          abTest: Object.fromEntries(experiments.map((name) => [name, { [`${name}Func`]: group(name) }])),
        },
      }
    },
  },
}
