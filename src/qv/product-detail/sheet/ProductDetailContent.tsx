/*
 * Lays out a product's facts, pictures and notes from top to bottom, leaving out whatever is
 * empty. It stands alone or, through DetailSection, under a heading below a sheet's choices. Both
 * draw from the same data and keep no state, so what shows depends on the props alone.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { DetailContent } from './detailContent'
import type { Exposure } from './productEvents'

interface ProductDetailContentProps {
  /** Of a product with rounds only the pictures and notes are shown. */
  data: DetailContent & { roundList?: unknown[] }
  /** Of the pictures, in design units. */
  pictureWidth?: number
  /**
   * Drops the 48 of padding under the content, for an owner that sets its own distance.
   */
  hideen_bottom?: boolean
  /**
   * Called for each picture with its index, counted from 0, and the number of pictures; without it
   * the pictures carry no exposure info.
   */
  longPicloggerParams?: (index: number, count: number) => Exposure
}

/** What a product is made of, its pictures and its small print. */
export function ProductDetailContent({ data, pictureWidth = 702, ...props }: ProductDetailContentProps) {
  // Absent lists become empty ones, so a product without roundList counts as having no rounds and
  // shows its facts.
  const { detailImgArr: pictures = [], roundList = [] } = data
  const materials = data.rawMaterialList?.join('、')
  // A description equal to the joined materials is blanked and then filtered out. With materials A
  // and B, a description "A、B" leaves only the materials row. One round is enough to remove all
  // three rows.
  const facts = [
    ['主要原料', materials],
    ['商品描述', data.description === materials ? '' : data.description],
    ['份量', data.productWeight],
  ].filter(([, text]) => text && roundList.length === 0)
  // Order matters here: activity first, then other remarks, then the legal text; missing ones
  // leave no gap.
  const notes = [data.activityExplain, data.otherExplain, data.legal].filter(Boolean)
  return (
    <View style={[styles.content, !props.hideen_bottom && styles.spaced]}>
      {facts.map(([name, text]) => (
        <View key={name} style={styles.fact}>
          <Text style={[styles.text, styles.name]}>{name}</Text>
          <Text style={[styles.text, styles.value]}>{text}</Text>
        </View>
      ))}
      {pictures.length > 0 && (
        <View style={styles.pictures}>
          {pictures.map((src, index) => (
            <ExView key={src} expInfo={props.longPicloggerParams?.(index, pictures.length)}>
              <QVNetImage src={src} mode="widthFix" newBgImage style={{ width: rpx(pictureWidth) }} />
            </ExView>
          ))}
        </View>
      )}
      {notes.map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
    </View>
  )
}

/** The same below the choices of a sheet. */
export function DetailSection(props: Pick<ProductDetailContentProps, 'data' | 'longPicloggerParams'>) {
  // 750 is the full design width, so pictures run from edge to edge; the default of 702 leaves 24
  // on either side, in line with the padding of the texts.
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.title}>
        商品详情
      </Text>
      <ProductDetailContent pictureWidth={750} {...props} />
    </View>
  )
}

/**
 * The fixed width of the name column makes the values of all facts start at the same place.
 */
const styles = StyleSheet.create({
  section: { borderTopWidth: rpx(16), borderTopColor: colors.page },
  title: { padding: rpx(24), fontSize: rpx(30), fontWeight: '600', color: '#111111' },
  content: { gap: rpx(16) },
  spaced: { paddingBottom: rpx(48) },
  fact: { flexDirection: 'row', paddingHorizontal: rpx(24) },
  text: { fontSize: rpx(26), lineHeight: rpx(38) },
  name: { width: rpx(136), color: colors.textFaint },
  value: { flex: 1, color: colors.text },
  pictures: { alignItems: 'center', marginVertical: rpx(8) },
  note: { paddingHorizontal: rpx(24), fontSize: rpx(22), lineHeight: rpx(32), color: colors.textFaint },
})
