import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { throttle } from '@/platform/callLimits'
import { transition } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import type { CouponLayerProduct } from './selection'

interface CouponProductItemProps {
  data: CouponLayerProduct
  count: number
  isPlusDisabled: boolean
  onPlus(): void
  onMinus(): void
}

function getCountBoxType({ menuFlag = '', menuFlagType }: CouponLayerProduct) {
  const hasChoices = ['M', 'M2', 'C'].includes(menuFlag)
    ? menuFlagType !== '1'
    : ['G', 'F'].includes(menuFlag)
  return hasChoices ? 'arrow' : 'default'
}

const isShowQiJudge = ({ priceStartFlag, menuFlag, menuFlagType }: CouponLayerProduct) =>
  priceStartFlag === '1' &&
  (menuFlag === 'M2' || menuFlag === 'G' || (menuFlag === 'C' && menuFlagType === '2'))

function nameOf({ specsInfo, baseName, showNameCn, nameCn = '', hotLevel }: CouponLayerProduct) {
  const spec = specsInfo || baseName
  const name = (spec ? `(${spec})` : '') + (showNameCn || nameCn)
  return hotLevel && name.length > 10 ? `${name.slice(0, 10)}...` : name
}

export function CouponProductItem({ data, count, isPlusDisabled, onPlus, onMinus }: CouponProductItemProps) {
  const canBegin = count === 0 && !data.isSoldOut
  const latest = useLatest({ onPlus, choosesItself: Boolean(data.defaultSelectCount) && canBegin })
  const [add] = useState(() => throttle(() => latest.current.onPlus(), 1000, { trailing: false }))
  useEffect(() => {
    if (latest.current.choosesItself) add()
  }, [add])

  const primary = ThemeColorManager.getPrimaryColor()
  const labels = [data.productLabel, data.productLabel2].filter(Boolean)
  return (
    <Pressable
      role="group"
      aria-label={data.nameCn}
      tabIndex={-1}
      style={[styles.cell, count > 0 && { borderColor: primary }]}
      onPress={canBegin && !isPlusDisabled ? add : undefined}
    >
      <NetworkImage src={data.imgUrlS} mode="aspectFill" style={styles.picture} />
      <View style={styles.labels}>
        {data.lightningTake === '1' ? (
          <QVTag type="quick_pickup" />
        ) : (
          labels.map((src) => (
            <NetworkImage key={src} src={src} needDefaultImage={false} autoSize={{ height: ypx(18) }} />
          ))
        )}
      </View>
      <View style={styles.nameLine}>
        <Text numberOfLines={2} style={styles.name}>
          {nameOf(data)}
        </Text>
        {!!data.hotLevel && <NetworkImage src={data.hotLevel} needDefaultImage={false} style={styles.hot} />}
      </View>
      {data.showRealPriceInfo && (
        <View style={[styles.price, count > 0 && styles.gone]}>
          <QVPrice
            price={data.showRealPriceInfo.price}
            originPrice={data.showOriginPriceInfo?.price}
            size={32}
            step={8}
            isCouponScene
            isShowQi={isShowQiJudge(data)}
            style={styles.figures}
          />
        </View>
      )}
      {(!isPlusDisabled || count > 0) && (
        <QVCountBox
          soldout={data.isSoldOut}
          type={getCountBoxType(data)}
          count={count}
          maxLimit={data.maxQty}
          plusDisable={isPlusDisabled}
          plusStyle={{ backgroundColor: primary }}
          minusIconColor={primary}
          containerStyle={styles.countBox}
          onPlus={add}
          onMinus={onMinus}
        />
      )}
      {data.isSoldOut && (
        <View style={styles.veil}>
          <Text style={styles.soldOut}>补货中</Text>
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  cell: {
    width: ypx(110),
    height: ypx(163),
    paddingHorizontal: ypx(6),
    borderWidth: ypx(1),
    borderColor: 'transparent',
    borderRadius: ypx(8),
    backgroundColor: '#F8F8F8',
  },
  picture: {
    alignSelf: 'center',
    width: ypx(93),
    height: ypx(93),
    marginTop: ypx(6),
    borderRadius: ypx(6),
    overflow: 'hidden',
  },
  labels: { position: 'absolute', top: ypx(6), left: ypx(7), flexDirection: 'row' },
  nameLine: { flexDirection: 'row', marginTop: ypx(4) },
  name: { flexShrink: 1, fontSize: ypx(12), lineHeight: ypx(15), color: '#111111' },
  hot: { width: ypx(16), height: ypx(16) },
  price: {
    position: 'absolute',
    left: ypx(6),
    right: ypx(26),
    bottom: ypx(6),
    ...transition('opacity', 300, 'ease-out'),
  },
  figures: { lineHeight: ypx(14) },
  gone: { opacity: 0 },
  countBox: {
    position: 'absolute',
    right: ypx(5),
    bottom: ypx(6),
    width: ypx(62),
    justifyContent: 'flex-end',
  },
  veil: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    borderRadius: ypx(8),
    backgroundColor: 'rgba(248, 248, 248, 0.6)',
  },
  soldOut: {
    width: ypx(54),
    marginTop: ypx(26),
    borderRadius: ypx(27),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    fontSize: ypx(12),
    lineHeight: ypx(54),
    textAlign: 'center',
    color: colors.surface,
  },
})
