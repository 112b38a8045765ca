import { useEffect, useState } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useLatest } from '@/platform/useLatest'
import { bindActions, NO_COMPANY } from '@/qv/enterprise/state/actions'

/** The company that the customer belongs to. A page may be the first that asks. */
export function useMyCompany(token?: string) {
  const company = useAppSelector(({ enterprise_data }) =>
    token && enterprise_data.bindStatus ? enterprise_data.selectEnterprise : null,
  )
  const [answer, setAnswer] = useState<'waiting' | 'failed' | 'there'>('waiting')
  async function ask() {
    setAnswer('waiting')
    const { code } = await bindActions.doAuthUserForEnterprise()
    setAnswer(code === 0 || code === NO_COMPANY ? 'there' : 'failed')
  }
  const latest = useLatest(() => void (company || ask()))
  useEffect(() => {
    if (token) latest.current()
  }, [token])
  return { company, state: company ? 'there' : answer, retry: ask }
}
