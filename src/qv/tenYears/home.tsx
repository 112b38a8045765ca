/*
 * Shows the member's ten years, with a waiting text during the first load and a way to change the
 * account. loadReport puts its results into the store and resolves to true, so the record here
 * tells only how far the loading has come, and ReportPager is handed nothing but the callback.
 */
import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { leadNextCustomer, pageOfNextCustomer } from '@/platform/customerChange'
import { useOneAtATime } from '@/platform/oneAtATime'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { StoryPage } from '@/qv/myHome/StoryPage'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { dispatchUserLogout, loadReport } from './loading'
import { ReportPager } from './parts/ReportPager'
import { reportBrown } from './parts/reportBrown'
import { texts } from './parts/textStyles'

/** A member's ten years with the brand, page by page. */
export default function TenYearsPage() {
  const record = useMemberRecord(loadReport)
  // The order matters: retry comes after the sign-out, so that loadReport finds nobody signed in
  // and asks for a login. Declining the question changes nothing.
  const changeMember = useOneAtATime(async () => {
    if (!(await oru.confirm('换个账号', '会退出现在的账号，再用别的账号登录'))) return
    leadNextCustomer('@/qv/tenYears/home')
    await dispatchUserLogout()
    record.retry()
  })
  useEffect(() => {
    // This is the page, whoever has led here.
    pageOfNextCustomer()
    // The function itself is the cleanup, which React calls without a path when the page goes
    // away.
    return leadNextCustomer
  }, [])
  // Once there is a value, a later retry keeps the pager on screen and does not return to the
  // waiting text.
  const isWaiting = record.state === 'waiting' && !record.value
  return (
    <StoryPage isThere={Boolean(record.value)} backgroundColor={colors.surface} color={reportBrown}>
      {isWaiting ? (
        <View style={styles.waiting}>
          <Text style={texts.normal}>正在翻开你的十年…</Text>
        </View>
      ) : (
        <MemberContent record={record}>{() => <ReportPager onChangeMember={changeMember} />}</MemberContent>
      )}
    </StoryPage>
  )
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
