import { useEffect, useRef } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QrCode, type QrCodeHandle } from '@/platform/components/QrCode'
import { useLatest } from '@/platform/useLatest'

interface QrCodeViewProps {
  /** The text to encode. */
  value: string
  /** The side, in design units. */
  size: number
  /** The address of a picture for the middle of the code. */
  imgSrc?: string
  color?: string
  style?: StyleProp<ViewStyle>
  /** Receives the drawn code as the address of a PNG picture. */
  onGetBase64?: (address: string) => void
}

export function QrCodeView({ value, size, imgSrc, color, style, onGetBase64 }: QrCodeViewProps) {
  const code = useRef<QrCodeHandle>(null)
  const receiver = useLatest(onGetBase64)

  useEffect(() => {
    const report = setTimeout(() => {
      if (!receiver.current) return
      code.current?.toDataURL((data) => receiver.current?.(`data:image/png;base64,${data}`))
    }, 100)
    return () => clearTimeout(report)
  }, [value])

  return (
    <View style={style}>
      <QrCode ref={code} value={value} size={Math.round(rpx(size))} color={color} logo={imgSrc} />
    </View>
  )
}
