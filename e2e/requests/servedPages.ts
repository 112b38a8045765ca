import { builtPages } from '../../host/builtPages'
import type { Pages } from '../../host/server'
import { sourcePages } from '../sourcePages'

/** The pages for a phone whose member bundle has the page of this folder. */
export const requestPages: Pages = (request, response, next) => {
  const [pages, folder] = process.env.FROM_SOURCE
    ? [sourcePages, '/e2e/requests/']
    : [builtPages, '/requests/']
  request.url = request.url?.replace(/^\/bundles\/QV_Mube_1\//, folder)
  pages(request, response, next)
}
