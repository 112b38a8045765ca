import { GlobalData } from './globalData'
import { storagekeys, TableStorage } from './utils/storage'

/** Restores the testers' choice to see the console on the screen. */
export async function initializePlatform() {
  GlobalData.showVConsole = await TableStorage.getStorage(storagekeys.EGG)
}
