import { componentManger } from './componentManger'
import { i18n, type Values } from './i18n'

interface TranslateOptions extends Values {
  lng?: string
  ns?: string
}

/** The text with its placeholders filled; a namespace as second argument fills none. */
export function t(key: string, second?: string | TranslateOptions): string {
  return i18n.ready && typeof second !== 'string' ? i18n.interpolate(key, second) : key
}

export const forceUpdateAllTComponents = () => componentManger.updateComponents()

let pending: ReturnType<typeof setTimeout> | undefined

/** Resources come in numbers; the texts are drawn anew once they are all there. */
function updateSoon() {
  clearTimeout(pending)
  pending = setTimeout(forceUpdateAllTComponents, 100)
}

i18n.onInitialized((lng) => {
  i18n.addResources(lng, i18n.getDefaultNS())
  forceUpdateAllTComponents()
})
i18n.onLanguageChanged(forceUpdateAllTComponents)
i18n.onResourcesAdded(updateSoon)
i18n.onResourcesRemoved(updateSoon)
