import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { InfoSheet } from '@/common/cashier/parts/InfoSheet'
import { shared } from '@/common/cashier/parts/look'
import { SheetButton } from '@/common/cashier/parts/SheetButton'
import { cashierTdsdk } from '@/common/cashier/tracking'
import { donationService } from './donationService'

interface DonationAgreementPopupProps {
  /** Asks for the customer's consent; without it the text is only there to be read. */
  showFooter: boolean
  onConfirm: () => void
  onClose: () => void
}

export function DonationAgreementPopup({ showFooter, onConfirm, onClose }: DonationAgreementPopupProps) {
  const [lines, setLines] = useState<string[]>()
  // The buttons stay while the sheet slides away after the consent.
  const [hasFooter] = useState(showFooter)
  const closedBy = useRef('blankclose')
  useEffect(() => {
    donationService.getPrivacy().then((text) => setLines(text.split(/\r?\n/).filter((line) => line.trim())))
  }, [])

  function footer(close: () => void) {
    const answer = (choice: 'agree' | 'disagree') => () => {
      closedBy.current = choice
      if (choice === 'agree') onConfirm()
      close()
    }
    return (
      <View style={[shared.row, styles.buttons]}>
        <SheetButton title="不同意" plain onPress={answer('disagree')} />
        <SheetButton title="同意" onPress={answer('agree')} />
      </View>
    )
  }
  function closed() {
    cashierTdsdk.onEvent(`cashier_${closedBy.current}_click`)
    onClose()
  }

  return (
    <InfoSheet
      title="捐一元公益项目用户协议"
      renderFooter={hasFooter ? footer : undefined}
      onCloseButton={() => {
        closedBy.current = 'useragreementclose'
      }}
      onClose={closed}
    >
      {!lines && <ActivityIndicator color={colors.kitRed} />}
      {(lines?.length === 0 ? ['协议暂时无法加载，请稍后再试'] : lines)?.map((line, place) => (
        <Text key={place} style={styles.line}>
          {line}
        </Text>
      ))}
    </InfoSheet>
  )
}

const styles = StyleSheet.create({
  line: { color: colors.textSoft, fontSize: ypx(14), lineHeight: ypx(22) },
  buttons: { gap: ypx(12) },
})
