/*
 * Shows the member's recommendation settings and changes them after a confirmation where something
 * is lost. The record from useMemberRecord is the one source of what is shown; the page itself
 * remembers only which question is open. A press on the switch or on a tag opens a question, its
 * confirmation runs stop, and stop sends the change through the record. Turning recommendations on
 * skips the question.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useMemberReturn } from '@/common/auth/useMemberReturn'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { QVSwitch } from '@/qv/common-components/common/QVSwitch'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { ListItemComponent } from '@/qv/mySetting/rows/ListItemComponent'
import { Section } from '@/qv/mySetting/rows/Section'
import { StopDialog } from './StopDialog'
import { TagList } from './TagList'

/** What the member is asked about: one tag, or everything. */
type Question = { tag: string } | 'all'

/** "个性化推荐": whether the app recommends by what it knows, and by what exactly. */
export default function RecommendationsPage() {
  const record = useMemberRecord(memberApi.recommendations)
  // A tag is wrapped in an object, so even a tag called "all" cannot be mistaken for the question
  // about everything.
  const [question, setQuestion] = useState<Question>()
  // The other pages may have changed the tags.
  useMemberReturn(record.retry)

  // The first function sends the wish with the member's token, the second tells from a record
  // whether it is fulfilled. For turn(false) that is a record whose isOn is false.
  const turn = (isOn: boolean) =>
    record.change(
      (token) => memberApi.switchRecommendations(token, isOn),
      (now) => now.isOn === isOn,
    )
  // Judged by the list of stopped tags, not by the tag's absence from the active ones.
  const stopTag = (tag: string) =>
    record.change(
      (token) => memberApi.stopTag(token, tag),
      ({ stopped }) => stopped.includes(tag),
    )
  // Carries out whichever question is open; both dialogs share it.
  async function stop() {
    // The dialog goes before the request starts, so it cannot be confirmed again while waiting.
    // The checks below still see the old question, because this call holds the value from its own
    // render.
    setQuestion(undefined)
    if (question === 'all') {
      // The toast appears only when the change reports success.
      if (await turn(false)) oru.showToast('个性化推荐已关闭')
    } else if (question && (await stopTag(question.tag))) oru.showToast('已停用')
  }

  // The switch shows the record's isOn, not the press: tapping it while on merely opens the
  // question, and cancelling leaves it on. Switching off hides the active tags, while the rows for
  // stopped tags and for the reset stay. A count of 0 stopped tags is left blank instead of being
  // written out.
  return (
    <BasePage title="个性化推荐" backgroundColor={colors.page}>
      <MemberContent record={record}>
        {({ isOn, tags, stopped }) => (
          <>
            <View style={styles.switch}>
              <View style={styles.words}>
                <Text style={styles.title}>个性化推荐</Text>
                <Text style={styles.hint}>按你点过的餐推荐菜品和优惠</Text>
              </View>
              <QVSwitch
                accessibilityLabel="个性化推荐"
                unCheckedColor="#d8d8d8"
                checked={isOn}
                onChange={() => (isOn ? setQuestion('all') : turn(true))}
              />
            </View>
            {isOn && (
              <View style={styles.tags}>
                <Text accessibilityRole="header" style={styles.heading}>
                  你的推荐标签
                </Text>
                <TagList
                  tags={tags}
                  action="停用"
                  nothing="还没有标签，多点几次餐就有了"
                  onPress={(tag) => setQuestion({ tag })}
                />
              </View>
            )}
            <Section>
              <ListItemComponent
                title="已停用的标签"
                value={stopped.length > 0 ? `${stopped.length}个` : ''}
                onPress={() => nav.navigateTo('@/qv/recommend/stopped')}
              />
              <ListItemComponent title="重置标签" onPress={() => nav.navigateTo('@/qv/recommend/reset')} />
            </Section>
          </>
        )}
      </MemberContent>
      {question === 'all' && (
        <StopDialog
          isGrave
          title="关闭个性化推荐？"
          description="关闭后仍会看到推荐，但不再按你的口味挑选"
          stopText="确认关闭"
          onStop={stop}
          onCancel={() => setQuestion(undefined)}
        />
      )}
      {question && question !== 'all' && (
        <StopDialog
          title="停用这个标签？"
          description={`不再按“${question.tag}”为你推荐，之后可以恢复`}
          stopText="停用"
          onStop={stop}
          onCancel={() => setQuestion(undefined)}
        />
      )}
    </BasePage>
  )
}

/**
 * The words take the width that the switch leaves free, which pushes it to the right edge.
 */
const styles = StyleSheet.create({
  switch: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: ypx(10),
    padding: ypx(12),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, gap: ypx(4) },
  title: { fontSize: ypx(14), color: '#333' },
  hint: { fontSize: ypx(12), color: colors.textFaint },
  tags: { marginTop: ypx(10), padding: ypx(16), backgroundColor: colors.surface },
  heading: { marginBottom: ypx(14), fontSize: ypx(14), fontWeight: '600', color: '#333' },
})
