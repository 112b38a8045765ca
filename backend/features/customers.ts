/*
 * Groups four customer APIs; user and addresses work on the chain, while A/B tests and agreements
 * do without it.
 */
import { abTestApi } from '../api/abTest'
import { addressesApi } from '../api/addresses'
import { agreementsApi } from '../api/agreements'
import { userApi } from '../api/user'
import type { Feature } from '../feature'

const customers: Feature = {
  apis: (chain) => [userApi(chain), addressesApi(chain), abTestApi, agreementsApi],
}

export default customers
