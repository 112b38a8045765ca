/*
 * Registers, as a side effect of being imported, creators for the four address popup names; a
 * creator builds a new layer under the name it receives.
 */
import { registPopLayoutCreator } from '@/qv/ordering-shared/popups/popLayers'
import {
  AddressPopLayer,
  AddressSelfStorePopLayer,
  AddressStorePopLayer,
  AddressTimePopLayer,
} from './popLayers'

// Whoever mounts an address popup imports this file first.
registPopLayoutCreator({
  address: (name) => new AddressPopLayer(name),
  address_self: (name) => new AddressSelfStorePopLayer(name),
  address_store: (name) => new AddressStorePopLayer(name),
  address_time: (name) => new AddressTimePopLayer(name),
})
