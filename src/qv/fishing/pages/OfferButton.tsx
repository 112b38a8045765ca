import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface OfferButtonProps {
  label: string
  /** The campaign's own; without it the button is the app's. */
  picture?: string
  /** The picture fills the lower edge of a dialog. */
  isInDialog?: boolean
  isBusy?: boolean
  onPress(): unknown
}

/** The one button of an offer, in a row that is all of it. */
export function OfferButton({ label, picture, isInDialog, isBusy = false, onPress }: OfferButtonProps) {
  const look = [styles.button, isInDialog && styles.inDialog, isBusy && styles.busy]
  return (
    <Pressable role="button" aria-label={label} aria-busy={isBusy} style={styles.row} onPress={onPress}>
      {picture ? (
        <NetworkImage src={picture} style={look} needDefaultImage={false} />
      ) : (
        <View style={[styles.button, styles.drawn, isBusy && styles.busy]}>
          <Text style={styles.label}>{label}</Text>
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { width: '100%', height: rpx(168), alignItems: 'center', zIndex: 2 },
  button: { width: rpx(670), maxWidth: '92%', height: rpx(128) },
  inDialog: { width: rpx(646), maxWidth: '100%', height: rpx(152) },
  drawn: {
    height: rpx(96),
    marginTop: rpx(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(48),
    borderWidth: rpx(4),
    borderColor: '#ffd9a0',
    backgroundColor: colors.brand,
  },
  busy: { opacity: 0.6 },
  label: { fontSize: rpx(34), fontWeight: '600', color: colors.surface },
})
