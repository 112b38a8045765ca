/**
 * Types the default exports of two virtual modules, so that importing them type-checks.
 */
declare module 'virtual:git-info' {
  const gitInfo: Record<string, string>
  export default gitInfo
}

declare module 'virtual:commit-record' {
  import type { CommitRecord } from '@/common/developer/commits'

  const record: CommitRecord
  export default record
}
