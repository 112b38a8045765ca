import { nav } from '@/common/base-core/nav'
import { ENTRY_SCENE_TYPE, STATE_KEYS } from './constants'
import { DataControl } from './DataControl'
import type { EntryParams } from './flowValues'

interface EntryRecord {
  /** An app that runs inside another has its parameters here. */
  context?: { props?: { props?: EntryParams; env?: string } }
  params?: EntryParams
}

export const getAppEntryParams = (): EntryParams => DataControl.getValue(STATE_KEYS.URL_ENTRY_PARAMS) ?? {}

export function setAppEntryParams(params: EntryParams = {}, { merge = false } = {}) {
  DataControl.setValues(STATE_KEYS.URL_ENTRY_PARAMS, merge ? { ...getAppEntryParams(), ...params } : params)
}

/** Keeps what the app was opened with, from the record of its mounting. */
export function routerInit(record: EntryRecord): EntryParams {
  try {
    const given = record.context?.props?.props ?? record.params ?? {}
    const environment = record.context?.props?.env
    setAppEntryParams(environment ? { ...given, supperAppEnv: environment } : given)
  } catch (error) {
    console.log('应用入口路由入参entryParams：', error)
    setAppEntryParams({})
  }
  return getAppEntryParams()
}

/** Opens the first page itself for company customers; answers false for everybody else. */
export function pageJumpIndex(params: EntryParams): boolean {
  try {
    const { sceneType, ...rest } = { ...getAppEntryParams(), ...params }
    if (sceneType !== ENTRY_SCENE_TYPE.ENTERPRISE) return false
    const scannedCode = rest.enterpriseCode && rest.from === 'code'
    nav.redirectTo(scannedCode ? '@/qv/enterprise/home/index' : '@/qv/enterprise/entry/index', rest)
    return true
  } catch (error) {
    console.warn('The company entry could not be opened.', error)
    return false
  }
}
