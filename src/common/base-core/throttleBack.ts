import { throttle } from '@/platform/callLimits'
import { nav } from './nav'

/** Goes back one page, or leaves by the caller's own way. A double tap must not take two pages away. */
export const throttleBack = throttle(
  (leave?: () => unknown) => (leave ? leave() : nav.navigateBack()),
  3000,
  {
    trailing: false,
  },
)
