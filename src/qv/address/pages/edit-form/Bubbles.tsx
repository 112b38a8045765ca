import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { IconButton } from '@/qv/address/components/IconButton'
import type { Place } from '@/qv/address/core/placeOf'
import type { Contact } from '@/qv/address/services/addressUtils'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface AddressBubbleProps {
  /** Null when there is none; until that is known, its room is kept. */
  suggestion?: Place | null
  onTake(place: Place): void
  onClose(): void
}

/** Offers the place where the phone is, below the address. It covers no field: a tap on one would take the place. */
export function AddressBubble({ suggestion, onTake, onClose }: AddressBubbleProps) {
  if (suggestion === null) return null
  if (!suggestion) return <View style={styles.place} />
  return (
    <View style={[styles.dark, styles.place]}>
      <View style={styles.arrow} />
      <Pressable role="button" style={styles.texts} onPress={() => onTake(suggestion)}>
        <Text numberOfLines={1} style={styles.title}>
          {suggestion.name}
        </Text>
        <Text numberOfLines={1} style={styles.detail}>
          {suggestion.address}
        </Text>
      </Pressable>
      <IconButton label="关闭推荐地址" onPress={onClose}>
        <QVIcon type="close" size={44} color={colors.surface} />
      </IconButton>
    </View>
  )
}

/** Offers the people that the customer has had food sent to, above the name field. */
export function NameBubbles({
  contacts,
  onSelect,
}: {
  contacts: Contact[]
  onSelect(contact: Contact): void
}) {
  if (contacts.length === 0) return null
  return (
    <View style={[styles.dark, styles.names]}>
      <View style={[styles.arrow, styles.down]} />
      {contacts.map((contact) => (
        <Pressable
          key={contact.subTitle}
          role="button"
          style={styles.contact}
          onPress={() => onSelect(contact)}
        >
          <Text numberOfLines={1} style={styles.title}>
            {contact.title}
          </Text>
          <Text style={styles.detail}>{contact.subTitle}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const dark = 'rgba(0, 0, 0, 0.75)'

const styles = StyleSheet.create({
  dark: { borderRadius: rpx(12), backgroundColor: dark, backdropFilter: 'blur(8px)' },
  place: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(112),
    marginTop: rpx(-12),
    marginBottom: rpx(24),
  },
  names: { position: 'absolute', bottom: '84%', left: rpx(120), maxWidth: rpx(500), paddingVertical: rpx(6) },
  arrow: {
    position: 'absolute',
    top: -6,
    left: rpx(160),
    width: 12,
    height: 6,
    backgroundColor: dark,
    clipPath: 'polygon(50% 0, 100% 100%, 0 100%)',
  },
  down: { top: '100%', left: rpx(40), transform: 'scaleY(-1)' },
  texts: { flex: 1, gap: rpx(4), paddingLeft: rpx(24) },
  contact: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(20),
    height: rpx(68),
    paddingHorizontal: rpx(24),
  },
  title: { flexShrink: 1, fontSize: rpx(28), color: colors.surface },
  detail: { fontSize: rpx(24), color: 'rgba(255, 255, 255, 0.7)' },
})
