/** By these codes the services say that a login is over, or was none. Nowhere do they mean anything else. */
const overCodes = [
  // the brand's own services
  ...['400001', '400009', '521901', '521904', '521905', '521918'],
  // campaigns and their draws
  ...['4000001', '4154001', '511901', '511904', '511905', '523701901', '523701904', '523701905'],
  // the mall
  ...['121901', '121904', '121905', '121918'],
  // ordering and its addresses, and the orders
  ...['100200051', '100200830', '100200831', '130000409', '151110830', '151110831'],
]

export const isLoginOverCode = (code: unknown): boolean => overCodes.includes(String(code))

/** A service's own codes are texts: a number that looks like one of them means something else. */
export function isLoginOver(error: unknown, ownCodes?: string[]): boolean {
  const code = (error as { code?: unknown } | null | undefined)?.code
  return ownCodes ? ownCodes.some((each) => each === code) : isLoginOverCode(code)
}
