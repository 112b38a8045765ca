import gitInfo from 'virtual:git-info'
import type { PackageEnv } from '@/common/base-core/env'

/** What this build is: the brand's, for the environment that the deployment names. */
export const packageEnv: PackageEnv = {
  brand: 'qv',
  envName: import.meta.env.VITE_ENV_NAME || 'uat',
  gitInfo,
}
