/*
 * Draws bar codes and QR codes in several sizes and colours, one of them with text its type can't
 * hold. The first QR code also hands over its picture, which is kept in state and shown as an
 * ordinary image below.
 */
import { useState } from 'react'
import { Image, ScrollView, StyleSheet, Text } from 'react-native'
import { BarcodeView } from '@/common/base-components/codes/BarcodeView'
import { QrCodeView } from '@/common/base-components/codes/QrCodeView'
import { drawnPicture } from '@/platform/components/CachedImage'

const logo = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><circle cx="20" cy="20" r="20" fill="#d62f35"/></svg>',
).uri

/**
 * EAN-13 is twelve digits and a check digit; for 690123456789 the weighted sum is 128, which makes
 * that digit 2. 装不下 holds no digits, so it can't be such a code.
 */
export default function Codes() {
  const [picture, setPicture] = useState<string>()
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <BarcodeView value="202612261234567890" />
      <BarcodeView value="QV-2026-0815" showHRI fontSize={26} color="#333" h={160} />
      <BarcodeView value="690123456789" type="ean13" showHRI width={400} height={140} />
      <BarcodeView value="装不下" type="ean13" showHRI />
      <QrCodeView value="https://qv.example/m/1?name=比萨" size={300} onGetBase64={setPicture} />
      <QrCodeView value="1234567890" size={240} color="#d62f35" imgSrc={logo} />
      <Text>保存的图片</Text>
      {picture && <Image accessibilityLabel="保存的图片" source={{ uri: picture }} style={styles.saved} />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 24, alignItems: 'center', backgroundColor: '#fff' },
  saved: { width: 150, height: 150 },
})
