/*
 * Shows a table of the partners that receive data, with the purpose, the data shared and a link to
 * their privacy terms. The entries come from a content file: useAnswer runs the loading and
 * MemberContent hands the parties to the render function. The header and the entries are separate
 * flex rows, so the columns line up only as long as both have the same cells in the same order.
 */
import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { openLink } from '@/common/base-core/linkOpener'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import type { ThirdParty } from '@/qv/myHome/wire'
import { contentFile } from '@/qv/mySetting/contentFile'

/**
 * The type argument is not checked at run time, so the file itself must give each entry a name,
 * purpose, data and link. The name is also the React key of its row and therefore has to be
 * unique.
 */
const loadParties = () => contentFile<ThirdParty>('thirdParties')

/** "第三方信息共享": with whom the app shares data, what for, and where their own terms are. */
export default function ThirdPartiesPage() {
  const answer = useAnswer(loadParties)
  return (
    <BasePage title="第三方信息共享" headerFontSize={16} backgroundColor={colors.surface}>
      <Text style={styles.introduction}>为了完成下面的服务，我们会把必要的信息交给合作方。</Text>
      <MemberContent record={answer}>
        {(parties) => (
          <View role="table" style={styles.card}>
            <View role="row" style={[styles.row, styles.head]}>
              {['合作方', '用途', '共享信息', '隐私政策'].map((name, index) => (
                <Text
                  key={name}
                  role="columnheader"
                  style={[styles.cell, styles.name, isMiddle(index) && styles.centred]}
                >
                  {name}
                </Text>
              ))}
            </View>
            {parties.map(({ name, purpose, data, link }) => (
              <View key={name} role="row" style={styles.row}>
                <Text style={styles.cell}>{name}</Text>
                <Text style={[styles.cell, styles.centred]}>{purpose}</Text>
                <Text style={[styles.cell, styles.centred]}>{data}</Text>
                <Text
                  role="link"
                  aria-label={`${name}的隐私政策`}
                  style={[styles.cell, styles.link]}
                  onPress={() => openLink(link, '隐私政策')}
                >
                  查看
                </Text>
              </View>
            ))}
          </View>
        )}
      </MemberContent>
    </BasePage>
  )
}

/**
 * Counts from 0, so 用途 and 共享信息 are centred, as are their cells in the rows below. Whoever moves a
 * column must change this test along with the styles of those cells.
 */
const isMiddle = (index: number) => index === 1 || index === 2

/**
 * With flex 1 on each cell, the four columns share the width equally, whatever their text. Later
 * styles in an array win, so a header cell gets the font size of name, 12, over the 10 of cell.
 */
const styles = StyleSheet.create({
  introduction: {
    paddingHorizontal: ypx(16),
    paddingVertical: ypx(12),
    fontSize: ypx(12),
    color: colors.textFaint,
  },
  card: { marginHorizontal: ypx(14), padding: ypx(12), borderRadius: ypx(12), backgroundColor: '#f8f8f8' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: ypx(40),
    paddingVertical: ypx(6),
    gap: ypx(8),
  },
  head: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: '#cccccc' },
  cell: { flex: 1, fontSize: ypx(10), lineHeight: ypx(15), color: colors.textSoft },
  name: { fontSize: ypx(12), color: '#333' },
  centred: { textAlign: 'center' },
  link: { color: '#E60012', textDecorationLine: 'underline' },
})
