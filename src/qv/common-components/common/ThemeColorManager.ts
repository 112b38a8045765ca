/*
 * Finds the colour that the content configuration gives the current store, and falls back to the
 * caller's default when no rule gives one or the lookup throws. A request for the primary colour
 * picks a rule list by business type and page, then the first rule in it that fits the store type.
 * The business type and the last answer are static, so all callers share them. The ground of the
 * menu is looked up afresh on each call.
 */
import { colors } from '@/common/base-core/theme'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { readSlices } from '@/qv/common-components/common/readSlices'

type StoreType = string | number

/** A rule of the content configuration: a colour, and the store types that wear it. "ALL" is every one. */
interface ColorRule {
  color1?: string
  storeType?: StoreType[]
}

interface Cache {
  primaryColor: string | null
  lastBusinessType: number | null
  lastStoreType: StoreType | null
  lastConfig: ColorRule[] | null
}

const noCache: Cache = { primaryColor: null, lastBusinessType: null, lastStoreType: null, lastConfig: null }

/**
 * The first rule that fits decides, even if it has no color1: later rules are not tried then. A
 * rule whose storeType is not a list never fits.
 */
function findColor(rules: ColorRule[], fits: (storeType: StoreType) => boolean): string | undefined {
  const fitting = ({ storeType }: ColorRule) =>
    Array.isArray(storeType) && storeType.some((each) => each === 'ALL' || fits(each))
  return rules.find(fitting)?.color1
}

/** The colours that the content configuration gives the ordering screens, by the type of the store. */
export class ThemeColorManager {
  /** 1 for delivery and carry-out; anything else is ordering at a table. */
  static businessType = 1
  /** The last colour that a rule gave: screens ask for it dozens of times in one drawing. */
  static _cache = noCache

  static setBusinessType(type: number) {
    ThemeColorManager.businessType = type
    ThemeColorManager._cache = noCache
  }

  static getPrimaryColor(defaultColor: string = colors.kitRed): string {
    try {
      // Null, undefined and an empty colour all give way to the default. The default itself is not
      // cached, so two callers can pass different ones.
      return ThemeColorManager.configuredColor() || defaultColor
    } catch (error) {
      console.error('[ThemeColorManager] getPrimaryColor error:', error)
      return defaultColor
    }
  }

  /** The ground of the delivery menu. */
  static getMenuBGColor(defaultColor = ''): string {
    try {
      const { store_data, initial_data } = readSlices()
      const storeType = store_data?.currentStore?.storeType ?? ''
      const rules = initial_data?.menuOrderConfig
      if (storeType === '' || !Array.isArray(rules)) return defaultColor
      // Both sides are compared as text, so store type 5 fits a rule for '5'. The primary colour
      // compares strictly.
      return findColor(rules, (each) => String(each) === String(storeType)) || defaultColor
    } catch (error) {
      console.error('[ThemeColorManager] getMenuBGColor error:', error)
      return defaultColor
    }
  }

  /** A tint of the primary colour. */
  static getSecondaryColor(alpha = 0.1): string {
    return ThemeColorManager._hexToRgba(ThemeColorManager.getPrimaryColor(), alpha)
  }

  static _hexToRgba(color: string, alpha: number): string {
    try {
      const digits = color.replace('#', '')
      // Only the first six digits count: '#0102030F' gives 1, 2 and 3. '#fff' is cut into 'ff',
      // 'f' and '', and the empty piece is NaN, which leads to the fallback tint.
      const channels = [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16))
      if (channels.some(Number.isNaN)) throw new Error('Invalid hex color')
      return `rgba(${channels.join(', ')}, ${alpha})`
    } catch (error) {
      console.error('[ThemeColorManager] _hexToRgba error:', error)
      return `rgba(210, 35, 51, ${alpha})`
    }
  }

  private static configuredColor(): string | null | undefined {
    const { businessType, _cache: cache } = ThemeColorManager
    const { initial_data, store_data, table_global, orders, order_detail } = readSlices()
    const { router } = getCurrentInstance()
    if (!router) throw new Error('No page is on the screen')

    const ordersFood = businessType === 1
    const menuSlice = ordersFood ? initial_data : table_global
    // An order page uses its own rules in either flow, while the store type below depends on the
    // flow alone.
    const rules = (router.path.includes('orderDetail') ? order_detail : menuSlice)?.brandColorConfig as
      | ColorRule[]
      | undefined
    if (!Array.isArray(rules)) return undefined

    const storeType = ordersFood ? store_data?.currentStore?.storeType : orders?.order?.store?.storeTypeCode
    // Without a store type only a rule for 'ALL' can fit. A type of 0 does not count as missing.
    if ((storeType ?? '') === '') return findColor(rules, () => false)

    // The list is compared by identity, so a new list brings a new lookup. A null colour is kept
    // too, which spares a store without a rule the repeated search.
    const isCached =
      cache.lastConfig === rules &&
      cache.lastStoreType === storeType &&
      cache.lastBusinessType === businessType
    if (!isCached)
      ThemeColorManager._cache = {
        primaryColor: findColor(rules, (each) => each === storeType) ?? null,
        lastBusinessType: businessType,
        lastStoreType: storeType ?? null,
        lastConfig: rules,
      }
    // Read from the class again, because the local cache still points to the entry from before the
    // update.
    return ThemeColorManager._cache.primaryColor
  }
}
