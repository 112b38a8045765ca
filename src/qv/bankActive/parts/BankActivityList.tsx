/*
 * Reads the activities from the bankAction slice and draws a row for each, or a note when there
 * are none. Presses go on to the caller's gotoPage.
 */
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { NoContent } from '@/common/marketing/NoContent'
import type { BankActivity } from '@/qv/bankActive/wire'
import { BankActivityItem } from './BankActivityItem'

interface BankActivityListProps {
  /** At least so high, in points. */
  listHeight: number
  gotoPage(activity: BankActivity): void
}

/**
 * One shared array, because a new [] from the selector would differ at each call and could pass
 * for a change.
 */
const none: BankActivity[] = []

/**
 * The activityId is the React key, so it must be unique within the list.
 */
export function BankActivityList({ listHeight, gotoPage }: BankActivityListProps) {
  const bankList = useAppSelector(({ bankAction }) => bankAction?.bankList ?? none)
  return (
    <View style={[styles.list, { minHeight: listHeight }]}>
      {bankList.map((activity) => (
        <BankActivityItem key={activity.activityId} activeInfo={activity} gotoPage={gotoPage} />
      ))}
      {bankList.length === 0 && <NoContent emptyDes="这里暂时没有银行活动" />}
    </View>
  )
}

const styles = StyleSheet.create({ list: { paddingBottom: rpx(48), backgroundColor: '#f5f5f5' } })
