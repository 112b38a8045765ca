import type { PackageEnv } from '@/common/base-core/env'
import type { PageConfig, PageDefinition } from '@/platform/navigation/pages'

/** One page of a bundle, as the bundle's page list names it. */
export interface BundlePage {
  /** "@/" and the page's place below `src`, or one of the short names "default" and "start". */
  name: string
  /** The route path, when it is not the name's own. */
  path?: string
  config: PageConfig
  load: PageDefinition['load']
  /** Names under which older links know the page. */
  oldNames?: string[]
}

export interface AppConfig {
  /** Page name to route path. */
  pageMap: Record<string, string>
  /** Old page name to page name. */
  pageOldNameMap: Record<string, string>
  tabBarPages: string[]
  packageEnv: PackageEnv
}

export function routePath({ name, path }: Pick<BundlePage, 'name' | 'path'>): string {
  return path ?? `/${name.replace(/^@\//, '')}`
}

interface BundleDescription {
  pages: BundlePage[]
  /** The page that opens when nobody names one. */
  defaultPage?: string
  tabBarPages?: string[]
  packageEnv: PackageEnv
}

/** The maps that navigation works with, from the bundle's list of pages. */
export function describeApp({
  pages,
  defaultPage,
  tabBarPages = [],
  packageEnv,
}: BundleDescription): AppConfig {
  // Links ask for any name, also for "constructor", which an ordinary record would have.
  const pageMap: AppConfig['pageMap'] = Object.create(null)
  const pageOldNameMap: AppConfig['pageOldNameMap'] = Object.create(null)
  for (const page of pages) {
    pageMap[page.name] = routePath(page)
    for (const oldName of page.oldNames ?? []) pageOldNameMap[oldName] = page.name
  }
  if (defaultPage && pageMap[defaultPage]) pageMap.default = pageMap[defaultPage]
  return { pageMap, pageOldNameMap, tabBarPages, packageEnv }
}
