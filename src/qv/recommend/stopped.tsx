/*
 * Lists the tags that the member has stopped and lets each be resumed with a press. The list comes
 * from the same recommendations record as the reset page uses, and resume sends its change through
 * that record.
 */
import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { TagList } from './TagList'

/** "已停用的标签": each can come back. */
export default function StoppedTagsPage() {
  const record = useMemberRecord(memberApi.recommendations)
  // TagList hands over the pressed tag, which serves both as the argument of the request and as
  // what the check looks for.
  async function resume(tag: string) {
    // The second function tells from the recommendations whether the tag is back: it holds once
    // stopped no longer includes it. For stopped = ['辣', '甜'] and the tag '辣' it fails, for ['甜']
    // it holds.
    const isResumed = await record.change(
      (token) => memberApi.resumeTag(token, tag),
      ({ stopped }) => !stopped.includes(tag),
    )
    if (isResumed) oru.showToast('已恢复')
  }
  return (
    <BasePage title="已停用的标签" backgroundColor={colors.surface}>
      <MemberContent record={record}>
        {({ stopped }) => (
          <View style={styles.tags}>
            <TagList tags={stopped} action="恢复" sign="恢复" nothing="没有停用的标签" onPress={resume} />
          </View>
        )}
      </MemberContent>
    </BasePage>
  )
}

const styles = StyleSheet.create({ tags: { padding: ypx(16) } })
