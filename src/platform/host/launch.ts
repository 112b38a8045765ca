/*
 * Reads the start record from `window.name` once, when the module loads, and falls back to fixed
 * values when there is no readable one.
 */
import type { LaunchRecord } from './contract'

const withoutPhone: LaunchRecord = {
  bundleId: '',
  id: '',
  initPath: '',
  initParams: {},
  device: {
    appVersion: '1',
    os: 'ios',
    model: 'iPhone 6',
    brand: 'devtools',
    system: 'iOS',
    language: 'zh_CN',
    statusBarHeight: 20,
    bottomInset: 0,
    pixelRatio: 2,
  },
  modules: {},
}

function readLaunchRecord(): LaunchRecord {
  const text = typeof window === 'undefined' ? '' : window.name
  if (!text.startsWith('{')) return withoutPhone
  try {
    // Merges the top level only: a record with `device: { os: 'android' }` replaces the whole
    // default device, `pixelRatio` included.
    return { ...withoutPhone, ...JSON.parse(text) }
  } catch (error) {
    console.warn('The phone started this page with a record that cannot be read.', error)
    return withoutPhone
  }
}

/** How the phone started this bundle. */
export const launch = readLaunchRecord()
