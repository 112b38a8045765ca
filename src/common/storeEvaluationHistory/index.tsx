/*
 * Puts together the page of a store's reviews. The store comes from the page's options and the
 * look from the brand; the reviews hook turns both into rows, a status and a score. The status
 * steers the page: while it is absent a spinner or a retry view stands there, and afterwards the
 * score card and the list. Scrolling feeds back into the card's shadow, and a tap on the card
 * opens the popup with the rules.
 */
import { useRef, useState } from 'react'
import { ActivityIndicator, FlatList, StyleSheet, Text, View } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CmsRulePopup, type CmsRulePopupHandle } from '@/common/cms-popup/CmsRulePopup'
import { hostAddress } from '@/common/network/deployment'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { usePage } from '@/platform/navigation/PageContext'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { ListFooter } from './ListFooter'
import { ReviewItem } from './ReviewItem'
import { ScoreCard } from './ScoreCard'
import { HISTORY_LIST_THEME_CONFIG, resolveTheme } from './theme'
import { useReviews } from './useReviews'

/**
 * The gradient runs from the top edge (y 0) to the bottom edge (y 1).
 */
const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/**
 * A function, so that the host and the test setting are looked up when the page renders, not when
 * the module loads.
 */
const rules = () => `${hostAddress('res', { test: env.configs.isUat })}CRM/qvad/service/storeScoreRules.json`

/** What guests said about a store. */
export default function StoreEvaluationHistory() {
  // Opened without options, the page falls back to empty texts: the name line is left out, and the
  // hook is given an empty store code.
  const { storeCode = '', storeName = '' } = usePage<Record<string, string>>()?.options ?? {}
  const theme = resolveTheme(env.configs.businessName)
  const { backgroundColor, useCustomHeader, headerGradient } = HISTORY_LIST_THEME_CONFIG[theme]
  // A failure takes over the page only while there is no status. Once there is one, the list stays
  // on screen even if isFailed is set.
  const { rows, status, score, isFailed, begin, more } = useReviews(storeCode, theme)
  // Set from each scroll event, but the value changes only when the offset crosses 4, so most
  // events cause no new render of the page.
  const [isScrolled, setScrolled] = useState(false)
  const popup = useRef<CmsRulePopupHandle>(null)

  // Built once and placed in either the gradient or the plain frame, so both looks share the same
  // title and store name.
  const head = (
    <>
      <Header title="餐厅评价" backgroundColor={useCustomHeader ? 'transparent' : '#fff'} />
      {Boolean(storeName) && (
        <Text numberOfLines={1} style={styles.store}>
          {storeName}
        </Text>
      )}
    </>
  )
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={backgroundColor}
      renderModelContent={<CmsRulePopup ref={popup} title="评分说明" url={rules()} />}
    >
      {headerGradient ? (
        <LinearGradient
          axis={downwards}
          stops={[
            { offset: 0, color: headerGradient.startColor },
            { offset: 1, color: headerGradient.endColor },
          ]}
        >
          {head}
        </LinearGradient>
      ) : (
        <View style={styles.plain}>{head}</View>
      )}
      {status && (
        <ScoreCard
          theme={theme}
          score={score}
          showShadow={isScrolled}
          onRuleClick={() => popup.current?.open()}
        />
      )}
      {status && (
        <FlatList
          data={rows}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <ReviewItem review={item} theme={theme} />}
          ListFooterComponent={<ListFooter theme={theme} listStatus={status} onMoreClick={more} />}
          onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 4)}
          scrollEventThrottle={32}
          showsVerticalScrollIndicator={false}
          style={styles.list}
          contentContainerStyle={styles.content}
        />
      )}
      {!status && !isFailed && <ActivityIndicator color={colors.brand} style={styles.wait} />}
      {!status && isFailed && <LoadFailed text="评价没有加载出来" onRetry={begin} />}
    </BasePage>
  )
}

/**
 * The page's own scrolling is switched off, so the list must fill the remaining height and scroll
 * by itself; that keeps the header and score card in place.
 */
const styles = StyleSheet.create({
  plain: { backgroundColor: colors.surface },
  store: {
    paddingHorizontal: ypx(16),
    paddingVertical: ypx(4),
    fontSize: ypx(17),
    fontWeight: '600',
    color: colors.text,
  },
  list: { flex: 1 },
  content: { paddingBottom: ypx(40) },
  wait: { height: ypx(240) },
})
