import { builtPages } from '../../host/builtPages'
import type { Pages } from '../../host/server'

/** The built pages for a phone whose member bundle has the page of this folder. */
export const requestPages: Pages = (request, response, next) => {
  request.url = request.url?.replace('/bundles/QV_Mube_1/', '/requests/')
  builtPages(request, response, next)
}
