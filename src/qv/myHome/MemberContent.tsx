import type { ReactNode } from 'react'
import type { Answer } from '@/common/base-core/hooks/useAnswer'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'

interface MemberContentProps<Value> {
  record: Answer<Value>
  children: (value: Value) => ReactNode
}

/** The content of a page about the member, and what stands for it until it is there. */
export function MemberContent<Value>({ record, children }: MemberContentProps<Value>) {
  const { state, value, retry } = record
  if (value !== undefined) return children(value)
  if (state === 'waiting') return <SkeletonRows count={6} />
  return state === 'failed' ? (
    <LoadFailed onRetry={retry} />
  ) : (
    <ListEmpty texts="登录后才能查看" action="去登录" onPress={retry} />
  )
}
