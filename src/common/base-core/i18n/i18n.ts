/*
 * Keeps the current language in one shared instance, which starts to read the stored setting on
 * import. Until that read has ended, the language is zh and `ready` is false, and t hands texts
 * back unfilled. Changes go out through an event centre, to which t.ts listens in order to redraw
 * the translated texts. Translating here means only filling placeholders, whichever language is
 * set.
 */
import { EventCenter } from '@/platform/events'
import { getSystemInfoSync } from '@/platform/system'
import { getLngShortName } from './lngShortName'
import { getStorageData, setStorageData } from './storageData'

const storageKey = '__i18next_lng__'
const defaultLng = 'zh'

export type Values = Record<string, unknown>
type Translate = (key: any, values?: Values) => any

/**
 * The language that all bundles share, and the filling of placeholders. There are no translation tables:
 * every text is shown as the code writes it.
 */
class I18n {
  currentLng = defaultLng
  ready = false
  private readonly events = new EventCenter()

  constructor() {
    // Not awaited: a constructor cannot wait, so others learn of the end through onInitialized.
    this.init()
  }

  async init() {
    await this.getCurrentLang()
    // Set before the event, so that a callback registered while it is being announced runs at once
    // instead of waiting for an event that does not come again.
    this.ready = true
    this.events.trigger('initialized', this.currentLng).off('initialized')
  }

  async getCurrentLang(): Promise<string> {
    try {
      const { data } = await getStorageData(storageKey, true)
      // The stored value may be missing, the word null or empty; each of these means the default.
      this.currentLng = typeof data === 'string' && data !== 'null' && data !== '' ? data : defaultLng
    } catch (error) {
      console.warn('The language could not be read.', error)
      this.currentLng = defaultLng
    }
    return this.currentLng
  }

  getSystemLng(): string {
    return getLngShortName(getSystemInfoSync().language)
  }

  changeLanguage(lng: string): Translate {
    // The write goes on in the background, and its failure does not undo the change.
    setStorageData(storageKey, lng, true).catch((error) =>
      console.warn('The language could not be kept.', error),
    )
    // Comes before the event, so that listeners already read the new language here.
    this.currentLng = lng
    try {
      this.events.trigger('languageChanged', lng)
    } catch (error) {
      console.warn('The language could not be announced.', error)
    }
    return this.createTFunction()
  }

  /** Once the language is known the callback runs at once. */
  onInitialized(callback: (lng: string) => void) {
    if (this.ready) callback(this.currentLng)
    else this.events.on('initialized', callback)
  }
  onLanguageChanged(callback: (lng: string) => void) {
    this.events.on('languageChanged', callback)
  }
  onResourcesAdded(callback: (lng: string, ns: string) => void) {
    this.events.on('resourcesAdded', callback)
  }
  onResourcesRemoved(callback: (lng: string, ns: string) => void) {
    this.events.on('resourcesRemoved', callback)
  }

  /** Announces the resources; nothing keeps them. */
  addResources(lng: string, ns: string, _data?: unknown) {
    this.events.trigger('resourcesAdded', lng, ns)
  }

  getNestedValue(record: unknown, path: string): unknown {
    let value: any = record
    for (const step of path.split('.')) {
      // Stops as soon as a step has nothing to look into: for { a: { b: 0 } } the path a.b gives 0
      // and a.b.c gives undefined.
      if (typeof value !== 'object' || value === null) return undefined
      value = value[step]
    }
    return value
  }

  /** Fills `{{path}}` from the values; a placeholder without a value stays. */
  interpolate<Text>(text: Text, values?: Values): Text | string {
    if (typeof text !== 'string') return text
    // The shortest match keeps {{a}}{{b}} two placeholders. Only null and undefined leave one
    // standing; 0 and an empty text are filled in.
    return text.replace(/\{\{(.+?)\}\}/g, (placeholder, path: string) =>
      String(this.getNestedValue(values, path.trim()) ?? placeholder),
    )
  }

  createTFunction(): Translate {
    return (key, values) => this.interpolate(key, values)
  }
  getFixedT(_lng?: string, _ns?: string): Translate {
    return this.createTFunction()
  }

  exists(_key: string, _lng?: string, _ns?: string): boolean {
    // Because no key exists, the translating components ignore `tKey` and `suffix` and draw their
    // children.
    return false
  }
  setDefaultNS() {}
  getDefaultNS() {
    return 'default'
  }
  getDataByLanguageAndNs(): Record<string, never> {
    return {}
  }
  getDataByLanguage(): Record<string, never> {
    return {}
  }
}

export const i18n = new I18n()
