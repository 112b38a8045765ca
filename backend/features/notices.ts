/*
 * Joins the chain's site codes API with the reminder site.
 */
import { reminderSite, siteCodesApi } from '../api/siteCodes'
import type { Feature } from '../feature'

const notices: Feature = { apis: (chain) => [siteCodesApi(chain)], sites: () => [reminderSite] }

export default notices
