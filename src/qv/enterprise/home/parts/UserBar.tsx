import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface UserBarProps {
  picture: string
  name: string
  detail?: string
  onName?(): unknown
  /** What stands on the right: a figure and what it is. */
  value?: [figure: string, caption: string]
  buttons: { title: string; onPress(): unknown }[]
}

/** Who orders, for whom, and what the employer still gives. */
export function UserBar({ picture, name, detail, onName, value, buttons }: UserBarProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.top}>
        <Image source={{ uri: picture }} style={styles.avatar} />
        <Pressable role={onName && 'button'} disabled={!onName} style={styles.who} onPress={onName}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {detail && (
            <Text numberOfLines={1} style={styles.detail}>
              {detail}
            </Text>
          )}
        </Pressable>
        {value && (
          <View style={styles.value}>
            <Text style={styles.figure}>{value[0]}</Text>
            <Text style={styles.caption}>{value[1]}</Text>
          </View>
        )}
      </View>
      <View style={styles.buttons}>
        {buttons.map(({ title, onPress }) => (
          <Pressable key={title} role="button" style={styles.button} onPress={onPress}>
            <Text style={styles.label}>{title}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    width: ypx(343),
    paddingVertical: ypx(16),
    paddingLeft: ypx(16),
    paddingRight: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.06)',
  },
  top: { flexDirection: 'row', alignItems: 'center' },
  avatar: { width: ypx(40), height: ypx(40), borderRadius: ypx(20) },
  who: { flex: 1, marginHorizontal: ypx(12) },
  name: { fontSize: ypx(16), fontWeight: '500', color: colors.text },
  detail: { marginTop: ypx(3), fontSize: ypx(12), color: colors.textFaint },
  value: { alignItems: 'center' },
  figure: { fontSize: ypx(18), fontWeight: '500', color: colors.text },
  caption: { fontSize: ypx(14), color: colors.textSoft },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: ypx(11), marginTop: ypx(16) },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(150),
    height: ypx(40),
    borderRadius: ypx(20),
    backgroundColor: colors.kitRed,
  },
  label: { fontSize: ypx(15), fontWeight: '500', color: colors.surface },
})
