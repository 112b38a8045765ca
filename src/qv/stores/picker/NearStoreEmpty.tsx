import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { EmptyView } from '@/qv/stores/components/EmptyView'

interface NearStoreEmptyProps {
  openCity(): unknown
  openSetting(): unknown
}

/** Without a position there are no stores near by. */
export function NearStoreEmpty({ openCity, openSetting }: NearStoreEmptyProps) {
  return (
    <EmptyView iconIdx={999} texts="暂未获取到您的位置" txtStyle={styles.title}>
      <Text style={styles.line}>
        <Text style={styles.red}>开启定位</Text>后，为您推荐附近的餐厅
      </Text>
      <View style={styles.buttons}>
        <QVButton
          bordered
          title="选择城市"
          style={styles.button}
          textStyle={styles.caption}
          onClick={openCity}
        />
        <QVButton title="去开启定位" style={styles.button} textStyle={styles.caption} onClick={openSetting} />
      </View>
    </EmptyView>
  )
}

const styles = StyleSheet.create({
  title: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  line: { marginTop: ypx(6), fontSize: ypx(13), color: colors.textFaint },
  red: { color: colors.brand },
  buttons: { flexDirection: 'row', gap: ypx(12), marginTop: ypx(20) },
  button: { width: ypx(124), height: ypx(38) },
  caption: { fontSize: ypx(14) },
})
