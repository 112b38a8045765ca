/**
 * What differs between the bundles' copies of the base, each difference under its own name. A bundle
 * states its traits once, in its `traits.ts`, before anything else of it loads; code asks for the trait
 * and never for the bundle.
 */
interface BaseTraits {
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
  /** The customer's identity on the chat platform is looked for in storage first, signed in or not. */
  unionIdRemembered: boolean
  /** Versioned content lies in one folder for all platforms, and only for the scopes that its index lists. */
  contentForListedScopesOnly: boolean
  /** Animation views pass on every report of the player as it comes, and do not say how it finished. */
  animationReportsUnfiltered: boolean
  /** The subscription mask's rule for tests lies on the host that the maker's brands share. */
  maskRuleOnSharedTestHost: boolean
  /** How often the customer is reminded of notifications stands in files of the brand's own. */
  reminderRulesPerBrand: boolean
  /** The cashier keeps its state in the bundle's one store. */
  useCashierCommon: boolean
  /** The button that pays for a recharge is as wide and red as the table's own. */
  rechargePaidAsAtTable: boolean
}

export const traits: BaseTraits = {
  requestsChangeCallerOptions: false,
  requestTextsTranslated: false,
  requestFieldsEncrypted: false,
  accountRiskTextPerBrand: false,
  loginForAllBrands: false,
  sharesRunningLogin: false,
  unionIdRemembered: false,
  contentForListedScopesOnly: false,
  animationReportsUnfiltered: false,
  maskRuleOnSharedTestHost: false,
  reminderRulesPerBrand: false,
  useCashierCommon: false,
  rechargePaidAsAtTable: false,
}

export function stateTraits(stated: Partial<BaseTraits>) {
  Object.assign(traits, stated)
}
