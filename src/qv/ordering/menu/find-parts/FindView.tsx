import { useMemo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { QVFindList } from '@/qv/common-components/menu-list/QVFindList'
import { SCREEN } from '@/qv/ordering/core/constants'
import { useShopCartHeight } from '@/qv/ordering/menu/cart/cartGeometry'
import { backToMenu } from '@/qv/ordering/menu/cart/cartPages'
import { exceptionFailedImage, exceptionNoMenuImage } from '@/qv/ordering/menu/exception/pictures'
import { useArrivalReminders } from '@/qv/ordering/menu/useArrivalReminders'
import { useProductListProps } from '@/qv/ordering/menu/useProductListProps'
import type { SearchResult } from '@/qv/ordering/state/menu/actions'
import type { MenuItem } from '@/qv/ordering/state/menu/records'

/** What a search has come to: its products, or why there are none. */
export function FindView({ answer, getFindList }: { answer: SearchResult; getFindList(): void }) {
  const shopCartHeight = useShopCartHeight()
  const look = {
    imgStyle: styles.picture,
    titleTextStyle: styles.reason,
    containerStyle: [styles.area, { paddingBottom: shopCartHeight }],
  }
  if (answer.resType !== 'success')
    return (
      <CommonErrorView
        {...look}
        imgIcon={exceptionFailedImage}
        titleArr={['网络开小差了，请重试一下～']}
        btnArr={[
          { text: '重试一下', handler: getFindList, btnStyle: styles.retry, textStyle: styles.retryText },
        ]}
      />
    )
  if (answer.findList.length === 0)
    return (
      <CommonErrorView
        {...look}
        imgIcon={exceptionNoMenuImage}
        titleArr={['没有相关商品哦', '更多商品开发中，敬请期待～']}
      />
    )
  return (
    <>
      {answer.resourceType === 'recommend' && (
        <Text style={styles.instead}>没有相关商品哦，为您推荐以下餐品</Text>
      )}
      <Results findList={answer.findList} shopCartheight={shopCartHeight} />
    </>
  )
}

function Results({ findList, shopCartheight }: { findList: MenuItem[]; shopCartheight: number }) {
  const cards = useProductListProps(SCREEN.FIND)
  const withReminder = useArrivalReminders()
  const shown = useMemo(() => findList.map(withReminder), [findList, withReminder])
  return (
    <QVFindList
      {...cards}
      findList={shown}
      styleInfo={{ shopCartheight }}
      // Another store has another menu, so it is chosen there.
      onCardChooseStore={(choice) => backToMenu('find').then(() => cards.onCardChooseStore(choice))}
    />
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  picture: { width: rpx(300), height: rpx(300) },
  reason: { fontSize: rpx(28), lineHeight: rpx(44), color: colors.textSoft },
  retry: { width: rpx(192), height: rpx(68), backgroundColor: colors.kitRed },
  retryText: { fontSize: rpx(28), fontWeight: '500', color: colors.surface },
  instead: { paddingVertical: rpx(28), fontSize: rpx(26), color: colors.textFaint, textAlign: 'center' },
})
