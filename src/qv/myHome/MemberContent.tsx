import type { ReactNode } from 'react'
import type { Answer } from '@/common/base-core/hooks/useAnswer'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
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
    <ListEmpty iconIdx={-1} texts="没有加载成功" action="重新加载" onPress={retry} />
  ) : (
    <ListEmpty texts="登录后才能查看" action="去登录" onPress={retry} />
  )
}
