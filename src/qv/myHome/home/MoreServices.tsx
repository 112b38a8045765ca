import { ScrollView, StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinkArea } from '@/qv/mineVip/LinkArea'
import { useMineHome } from '@/qv/mineVip/state'

/** These have a place of their own on the page. */
const isElsewhere = (address = '') =>
  ['cardBag/home', 'newOrderList/home', 'mySetting/home', 'section=prime'].some((part) =>
    address.includes(part),
  )

/** The other functions of the member centre, as its editors list them. */
export function MoreServices() {
  const { gridVip } = useMineHome('vipConfig')
  const services = (gridVip ?? []).filter(({ link }) => !isElsewhere(link?.url))
  if (services.length === 0) return null
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.block}>
      {services.map(({ title, pic, link }) => (
        <LinkArea key={title} link={link} label={title} style={styles.item}>
          <NetworkImage src={pic} needDefaultImage={false} style={styles.icon} />
          <Text numberOfLines={1} style={styles.label}>
            {title}
          </Text>
        </LinkArea>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  block: {
    flexGrow: 0,
    width: ypx(355),
    height: ypx(80),
    marginTop: ypx(10),
    marginHorizontal: ypx(10),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  // The floating bar lies over the fifth, which peeps out so that nobody overlooks it.
  item: { width: ypx(76), height: ypx(80), alignItems: 'center', justifyContent: 'center', gap: ypx(4) },
  icon: { width: ypx(36), height: ypx(36) },
  label: { fontSize: ypx(12), color: colors.text },
})
