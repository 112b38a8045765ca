/*
 * Shows how many taste tags the member has, stopped ones included, and wipes them after a
 * confirmation. MemberContent draws the count from the record, and the reset button joins it once
 * the record has a value. A press opens StopDialog through isAsking; its confirmation runs reset,
 * which sends the change, tells of success with a toast and leaves the page. A cancel just closes
 * the dialog and changes nothing in the record.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import type { Recommendations } from '@/qv/myHome/wire'
import { StopDialog } from './StopDialog'

/** "重置标签": the app forgets what it has learned of the member's taste. */
export default function ResetTagsPage() {
  const record = useMemberRecord(memberApi.recommendations)
  // A function and not a flag: reset calls it after its await, so it gets the answer of that
  // moment and not of the render in which the press happened.
  const isOnTop = useIsOnTop()
  const [isAsking, setAsking] = useState(false)

  // Runs from the dialog's confirmation. The dialog is closed before the request starts, so it
  // can't be confirmed a second time while the change is under way.
  async function reset() {
    setAsking(false)
    // Holds when both lists are empty, which is the state a reset aims at. With 3 current and 2
    // stopped tags the sum is 5 and it fails; stopped tags alone are enough to make it fail.
    const isEmpty = ({ tags, stopped }: Recommendations) => tags.length + stopped.length === 0
    // When the change does not come about, the page stays open without the success toast, and the
    // member can press again.
    if (!(await record.change(memberApi.resetTags, isEmpty))) return
    oru.showToast('标签已重置')
    // The member may have left or opened another page during the request; going back then would
    // close the wrong page.
    if (isOnTop()) await nav.navigateBack()
  }
  return (
    <BasePage title="重置标签" backgroundColor={colors.surface} disableScroll>
      <MemberContent record={record}>
        {({ tags, stopped }) => (
          <View style={styles.content}>
            <View style={styles.row}>
              <Text style={styles.soft}>现有标签</Text>
              <Text style={styles.soft}>{tags.length + stopped.length}个</Text>
            </View>
            <Text style={styles.text}>重新认识你的口味</Text>
            <Text style={styles.explanation}>
              重置后，现有的和已停用的标签都会清除，之前的订单不再用于推荐。新的标签从下一次点餐开始积累。
            </Text>
          </View>
        )}
      </MemberContent>
      {record.value && (
        <Pressable role="button" onPress={() => setAsking(true)} style={styles.reset}>
          <Text style={styles.resetText}>重置所有标签</Text>
        </Pressable>
      )}
      {isAsking && (
        <StopDialog
          isGrave
          title="重置所有标签？"
          description="清除后不能找回"
          stopText="重置"
          onStop={reset}
          onCancel={() => setAsking(false)}
        />
      )}
    </BasePage>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: ypx(16) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(55),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#dddddd',
  },
  soft: { fontSize: ypx(14), color: '#888' },
  text: { marginTop: ypx(20), fontSize: ypx(18), fontWeight: 'bold', color: '#333' },
  explanation: { marginTop: ypx(10), fontSize: ypx(14), lineHeight: ypx(22), color: '#888' },
  reset: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: ypx(80),
    height: ypx(50),
    alignItems: 'center',
    justifyContent: 'center',
  },
  resetText: { fontSize: ypx(14), color: '#f23c44' },
})
