import type { Site } from '../../http'
import { helpCentre } from '../helpCentre'

/** The landing page of the customer service. Nobody answers in development, so it shows the usual questions. */
export const customerServiceSite: Site = ({ path }) => {
  if (path === '/hosts/service/entry') return { status: 200, type: 'text/html', body: helpCentre }
}
