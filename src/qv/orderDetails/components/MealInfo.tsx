/*
 * Shows a description that can be folded, and nothing when there is none. ShowMoreText reports its
 * changes, which are merged into the fold state and handed back to it as props.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ShowMoreText } from '@/qv/common-components/common/ShowMoreText'

/**
 * Also the state to fall back to: a change without showMore and with a false showDetail resets
 * both flags.
 */
const folded = { showMore: false, showDetail: false }

/** How a dish is made, or what a meal holds; a long text is folded. */
export function MealInfo({ desc, descHighlight }: { desc?: string; descHighlight?: boolean }) {
  const [fold, setFold] = useState(folded)
  if (!desc) return null
  return (
    <View style={styles.box}>
      <ShowMoreText
        {...fold}
        text={desc}
        showArrow
        textStyle={[styles.text, descHighlight && styles.highlighted]}
        onTextViewChange={(change) =>
          setFold((before) => ('showMore' in change || change.showDetail ? { ...before, ...change } : folded))
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { marginTop: rpx(2) },
  text: { color: colors.textSoft, fontSize: rpx(24), lineHeight: rpx(28) },
  highlighted: { color: colors.kitRed },
})
