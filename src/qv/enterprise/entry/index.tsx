import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { HomeParams } from '@/qv/enterprise/home/params'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import { ENTRY_SCENE_TYPE } from '@/qv/ordering/core/constants'
import communityPicture from './img/community.svg'
import companyPicture from './img/company.svg'

const cards = [
  {
    enterpriseType: 'community',
    title: '社区专送',
    desc: '和邻居一起点，送到家门口',
    picture: communityPicture,
  },
  {
    enterpriseType: 'enterprise',
    title: '企业专送',
    desc: '送到公司，付款可用企业餐补',
    picture: companyPicture,
  },
]

/** Asks for whom the customer orders. What the link said goes on with the answer. */
export default function EnterpriseEntryPage() {
  const params = usePage<HomeParams>()?.options ?? {}
  const open = useOneAtATime((enterpriseType: string) => {
    const { b, e, a, agree, sharefrom } = params
    const handedOn = Object.fromEntries(
      Object.entries({ b, e, a, agree, sharefrom }).filter(([, value]) => value !== undefined),
    )
    return nav.navigateTo(COMPANY_HOME, {
      ...handedOn,
      enterpriseType,
      sceneType: ENTRY_SCENE_TYPE.ENTERPRISE,
    })
  })
  return (
    <BasePage title="企业送" backgroundColor={colors.surface}>
      <View style={styles.column}>
        {cards.map(({ enterpriseType, title, desc, picture }) => (
          <Pressable
            key={title}
            role="button"
            aria-label={title}
            style={styles.card}
            onPress={() => open(enterpriseType)}
          >
            <Image source={{ uri: picture }} style={StyleSheet.absoluteFill} />
            <View style={styles.texts}>
              <Text style={styles.desc}>{desc}</Text>
              <Text style={styles.title}>{title}</Text>
            </View>
          </Pressable>
        ))}
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  column: { gap: ypx(16), paddingVertical: ypx(25), paddingHorizontal: ypx(20) },
  card: { overflow: 'hidden', width: ypx(335), height: ypx(320), borderRadius: ypx(12) },
  texts: { position: 'absolute', top: ypx(32), left: ypx(24), width: ypx(287) },
  desc: { marginBottom: ypx(12), fontSize: ypx(14), color: '#111111' },
  title: { fontSize: ypx(32), fontWeight: '900', color: '#111' },
})
