import { type Connect, connect as connectPlainly } from 'react-redux'

/** A connected component passes a `ref` on to the component inside, unless the options say otherwise. */
export const connect: Connect = (
  mapState?: any,
  mapDispatch?: any,
  merge?: any,
  options?: { forwardRef?: boolean },
): any =>
  connectPlainly(mapState, mapDispatch, merge, { ...options, forwardRef: options?.forwardRef ?? true })
