/*
 * Draws one line with a heart button and the portion's text, which folds when it is long. The
 * owner holds what is remembered and reacts to onCollectClick; only the folding is kept here.
 * ShowMoreText reports whether its text is long, and that report decides whether the words can be
 * tapped and have an arrow.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ShowMoreText } from '@/qv/common-components/common/ShowMoreText'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface FavouriteLineProps {
  /** The portion in words. */
  text: string
  /** It is the remembered one, or another one is remembered. */
  remembered?: 'this' | 'other'
  /**
   * The same call serves saving, updating and removing; the owner tells them apart by what it
   * passed as remembered.
   */
  onCollectClick: () => void
}

/** The heart that remembers a portion, and the portion in words. */
export function FavouriteLine({ text, remembered, onCollectClick }: FavouriteLineProps) {
  // Starts as false, so there is no arrow until ShowMoreText has reported a long text.
  const [isLong, setLong] = useState(false)
  const [isUnfolded, setUnfolded] = useState(false)
  const collect = remembered === 'this'
  const isOutdated = remembered === 'other'
  // 'this' offers to remove, 'other' to update, and nothing remembered to save. The words are both
  // the heart's accessible name and the visible start of the text, so the two can't differ.
  const action = collect ? '取消保存' : isOutdated ? '更新定制' : '保存定制'
  const primary = ThemeColorManager.getPrimaryColor()
  return (
    <View style={styles.line}>
      <Pressable role="button" aria-label={action} style={styles.heart} onPress={() => onCollectClick()}>
        <QVIcon type="favorite" size={36} color={primary} isSelected={collect} />
        {isOutdated && (
          <View style={styles.update}>
            <QVIcon type="changeStore" size={18} color={primary} />
          </View>
        )}
      </Pressable>
      <Pressable
        {...(isLong && { role: 'button', 'aria-expanded': isUnfolded })}
        tabIndex={isLong ? 0 : -1}
        style={styles.words}
        onPress={() => setUnfolded(isLong && !isUnfolded)}
      >
        <View style={styles.text}>
          <ShowMoreText
            pre={action}
            text={text}
            showDetail={isLong}
            showMore={isUnfolded}
            textStyle={styles.lineHeight}
            onTextViewChange={(change) => {
              // Changes that carry no showDetail say nothing about the length and must leave the
              // state alone.
              if (!('showDetail' in change)) return
              setLong(change.showDetail)
              // The next long text begins folded.
              if (!change.showDetail) setUnfolded(false)
            }}
          />
        </View>
        <View style={styles.arrow}>
          {isLong && <QVIcon type={isUnfolded ? 'arrow-up' : 'arrow-down'} size={36} color="#5A2800" />}
        </View>
      </Pressable>
    </View>
  )
}

/**
 * The heart is 172 wide with a right margin of -104, so the words begin 68 from its left edge and
 * the rest of it lies over them. Without the zIndex the words, drawn later, would take the taps
 * there.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', backgroundColor: '#FFF6E8' },
  // It reaches over the words that say what it does.
  heart: { zIndex: 1, width: rpx(172), marginRight: rpx(-104), padding: rpx(16), paddingLeft: rpx(24) },
  update: {
    position: 'absolute',
    top: rpx(34),
    left: rpx(44),
    padding: rpx(2),
    borderRadius: rpx(12),
    backgroundColor: '#FFF6E8',
  },
  words: { flex: 1, flexDirection: 'row', paddingVertical: rpx(16), paddingRight: rpx(16) },
  text: { flex: 1 },
  lineHeight: { lineHeight: rpx(36) },
  arrow: { width: rpx(36) },
})
