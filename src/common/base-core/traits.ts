/**
 * What differs between the bundles' copies of the base, each difference under its own name. A bundle
 * states its traits once, in its `traits.ts`, before anything else of it loads; code asks for the trait
 * and never for the bundle.
 */
export interface BaseTraits {
  /** The request engine completes the caller's own options record instead of a copy. */
  requestsChangeCallerOptions: boolean
  /** Texts of the request layer are looked up in the language engine. */
  requestTextsTranslated: boolean
  /** The request fields that `encodeList` names travel encrypted, and so may fields of the reply. */
  requestFieldsEncrypted: boolean
  /** The sibling brand words the notice of a suspicious account in its own way. */
  accountRiskTextPerBrand: boolean
  /** One login serves several of the maker's brands, where the host's service for that is there. */
  loginForAllBrands: boolean
  /** A login that is asked for while another one runs is that one. */
  sharesRunningLogin: boolean
  /** Animation views pass on every report of the player as it comes, and do not say how it finished. */
  animationReportsUnfiltered: boolean
}

export const traits: BaseTraits = {
  requestsChangeCallerOptions: false,
  requestTextsTranslated: false,
  requestFieldsEncrypted: false,
  accountRiskTextPerBrand: false,
  loginForAllBrands: false,
  sharesRunningLogin: false,
  animationReportsUnfiltered: false,
}

export function stateTraits(stated: Partial<BaseTraits>) {
  Object.assign(traits, stated)
}
