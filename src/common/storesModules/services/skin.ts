import { actions, type StoreSkin, storeModuleState } from '@/common/stores-core/slice'

/** Without pictures: the pages draw their own signs where a skin brings none. */
const defaultSkin: StoreSkin = { brandName: 'QV', header: {}, map: { mapTab: 'on' } }

/** The pages apply it themselves, with the next one. */
export function setDefaultSkinConfig() {}

/** A brand's own skin, once applied, stays. */
export function setDefaultSkinConfig_INNER() {
  if (!storeModuleState()._skinUpdateCount) actions.setSkinConfigs(defaultSkin)
}
