import { Image, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import communityPicture from './img/community.svg'
import companyPicture from './img/company.svg'
import { goHome, OTHER_PAGES } from './pageNames'
import type { ShareParams } from './share/enterpriseShare'

const enterprise = {
  picture: companyPicture,
  title: '同事邀你一起用企业专送',
  text: '午餐统一送到公司，付款可用企业餐补',
  points: [
    ['送到公司', '前台或茶水间，不用下楼找外卖'],
    ['企业餐补', '付款时打开即可抵扣，超出部分自己付'],
    ['准时开饭', '提前预约，饭点热乎送到'],
  ],
}
const community = {
  picture: communityPicture,
  title: '邻居邀你一起用社区专送',
  text: '整个小区一起订，送到家门口',
  points: [
    ['送到小区', '保存地址，选好常点的餐厅'],
    ['提前预约', '下班到家，晚餐刚好送到'],
  ],
}

/** What a colleague or a neighbour sees who opens what has been shared. */
export default function SharePage() {
  const { sharefrom, enterpriseType } = usePage<ShareParams>()?.options ?? {}
  const isCommunity = enterpriseType === 'community'
  const { picture, title, text, points } = isCommunity ? community : enterprise
  const go = useOneAtATime(() => goHome({ sharefrom, enterpriseType }))
  const register = useOneAtATime(() => nav.navigateTo(OTHER_PAGES.REGISTER, { sharefrom }))
  // Who shares the application form looks for a colleague to fill it in.
  const isForForm = sharefrom === 'register' && !isCommunity
  const ways = [
    { title: isCommunity ? '看看我的小区' : '马上体验', onClick: go },
    { title: '为公司申请开通', onClick: register },
  ].slice(0, isCommunity ? 1 : 2)
  const [main, second] = isForForm ? ways.reverse() : ways
  return (
    <BasePage title={isCommunity ? '社区专送' : '企业专送'} backgroundColor={colors.surface}>
      <View style={styles.column}>
        <Image source={{ uri: picture }} style={styles.picture} />
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{text}</Text>
        <View style={styles.points}>
          {points.map(([name, detail]) => (
            <View key={name} style={styles.point}>
              <Text style={styles.name}>{name}</Text>
              <Text style={styles.detail}>{detail}</Text>
            </View>
          ))}
        </View>
        <QVButton {...main} style={styles.button} textStyle={styles.label} />
        {second && <QVButton {...second} bordered style={styles.button} textStyle={styles.label} />}
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: ypx(32), paddingHorizontal: ypx(24), paddingBottom: ypx(32) },
  picture: { width: ypx(120), height: ypx(120), borderRadius: ypx(60) },
  title: { marginTop: ypx(18), fontSize: ypx(20), fontWeight: '600', color: '#111', textAlign: 'center' },
  text: { marginTop: ypx(8), fontSize: ypx(14), color: colors.textFaint, textAlign: 'center' },
  points: {
    alignSelf: 'stretch',
    gap: ypx(16),
    marginTop: ypx(26),
    marginBottom: ypx(30),
    padding: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: '#f8f8f8',
  },
  point: { flexDirection: 'row', alignItems: 'baseline' },
  name: { width: ypx(76), fontSize: ypx(14), fontWeight: '600', color: colors.brand },
  detail: { flex: 1, fontSize: ypx(13), lineHeight: ypx(19), color: colors.textSoft },
  button: { width: ypx(230), height: ypx(48), marginBottom: ypx(12) },
  label: { fontSize: ypx(16), fontWeight: '600' },
})
