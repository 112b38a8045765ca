import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { BasePage } from '@/common/base-components/page/BasePage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useOneAtATime } from '@/platform/oneAtATime'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { dispatchUserLogout, loadReport } from './loading'
import { ReportPager } from './parts/ReportPager'
import { reportBrown } from './parts/reportBrown'
import { texts } from './parts/textStyles'

/** A member's ten years with the brand, page by page. */
export default function TenYearsPage() {
  const record = useMemberRecord(loadReport)
  const changeMember = useOneAtATime(async () => {
    if (!(await oru.confirm('换个账号', '会退出现在的账号，再用别的账号登录'))) return
    await dispatchUserLogout()
    record.retry()
  })
  const isWaiting = record.state === 'waiting' && !record.value
  return (
    <BasePage showCustomHeader disableScroll backgroundColor="#fff">
      <View style={[styles.page, !record.value && { paddingTop: getArea().top + ypx(44) }]}>
        {isWaiting ? (
          <View style={styles.waiting}>
            <Text style={texts.normal}>正在翻开你的十年…</Text>
          </View>
        ) : (
          <MemberContent record={record}>{() => <ReportPager onChangeMember={changeMember} />}</MemberContent>
        )}
      </View>
      <Pressable
        role="button"
        aria-label="返回"
        onPress={() => nav.navigateBack()}
        style={[styles.back, { top: getArea().top + ypx(12) }]}
      >
        <Arrow size={ypx(20)} color={reportBrown} accessibilityLabel="" />
      </Pressable>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', left: ypx(14) },
})
