import { nav } from '@/common/base-core/nav'

type Params = Record<string, any>

let entryParams: Params = {}

export const getAppEntryParams = () => entryParams

export function setAppEntryParams(params: Params) {
  entryParams = params
}

/** Keeps what the app was opened with, from the record of its mounting. */
export function routerInit(record: { context?: Params; params?: Params }) {
  try {
    const given = record.context?.props?.props ?? record.params ?? {}
    const environment = record.context?.props?.env
    setAppEntryParams(environment ? { ...given, supperAppEnv: environment } : given)
  } catch (error) {
    console.log('应用入口路由入参entryParams：', error)
    setAppEntryParams({})
  }
}

/** Opens the first page itself for company customers; answers false for everybody else. */
export function pageJumpIndex(params: Params): boolean {
  try {
    const { sceneType, ...rest } = { ...entryParams, ...params }
    if (sceneType !== 'enterprise') return false
    const scannedCode = rest.enterpriseCode && rest.from === 'code'
    nav.redirectTo(scannedCode ? '@/qv/enterprise/home/index' : '@/qv/enterprise/entry/index', rest)
    return true
  } catch (error) {
    console.warn('The company entry could not be opened.', error)
    return false
  }
}
