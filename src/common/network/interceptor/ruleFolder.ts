import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

const sharedTestFiles = hostAddress('testres')

/** Where each brand keeps its rules: for customers, and for tests. */
const folders: Record<string, { live: string; test: string } | undefined> = {
  qv: { live: `${hostAddress('res')}CRM/qvad`, test: `${hostAddress('res', { test: true })}CRM/qvad` },
  zdk: { live: `${hostAddress('zdkres')}CRM/zdkad`, test: `${sharedTestFiles}CRM/zdkad` },
  wlm: { live: `${hostAddress('makerres')}resoruc/appad`, test: `${sharedTestFiles}CRM/oruc` },
}

/** The folder with the rules of the brand for the kind of build. */
export function getUrlPath(businessName: string, buildEnv: string): string {
  const folder = folders[businessName]?.[buildEnv === 'prod' ? 'live' : 'test']
  if (folder) return `${folder}/ecmgt`
  throw new Error(
    `network-interceptor 请求域名或者路径错误请检查, env: ${env.envType}, ` +
      `businessName: ${businessName}, buildEnv: ${buildEnv} => domain: undefined, subDir: undefined`,
  )
}
