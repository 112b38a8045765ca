/*
 * Joins the service groups into the one set of modules that a container is given.
 */
import type { HostModules } from '@/platform/host/contract'
import { appServices } from './appServices'
import type { Container } from './containers'
import { deviceServices } from './deviceServices'
import { navigationServices } from './navigationServices'
import { payServices } from './payServices'
import { reportServices } from './reportServices'
import { userServices } from './userServices'

/** Everything that this phone offers one of its containers. */
export function servicesFor(container: Pick<Container, 'id' | 'bundleId'>): Partial<HostModules> {
  // The first four are built anew for each container, so that they can address it; the last two
  // are shared. A later group would replace a module of the same name.
  return {
    ...navigationServices(container),
    ...deviceServices(container),
    ...appServices(container),
    ...payServices(container),
    ...userServices,
    ...reportServices,
  }
}
