import type { RefObject } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { bindActions } from '@/qv/enterprise/state/actions'

/** Asks to which of the company's addresses the food is to go. */
export function CompanyAddressPicker({ ref }: { ref: RefObject<SlideLayerHandle | null> }) {
  const { enterpriseInfo, selectEnterprise } = useAppSelector((state) => state.enterprise_data)
  const choose = useOneAtATime(async (address: DeliveryAddress) => {
    if (address.id === selectEnterprise?.selectedAddress?.id) return ref.current?.closeAction()
    // Without an answer the old address stays, and so does the question.
    await bindActions.setEnterpriseNearestStore({}, { address }, true, () => ref.current?.closeAction())
  })
  return (
    <SlideLayer ref={ref}>
      <View role="dialog" aria-label="选择送餐地址" style={styles.sheet}>
        <Text role="heading" style={styles.heading}>
          选择送餐地址
        </Text>
        <ScrollView style={styles.list}>
          {enterpriseInfo?.addressList?.map((address) => {
            const isChosen = address.id === selectEnterprise?.selectedAddress?.id
            return (
              <Pressable
                key={address.id}
                role="radio"
                aria-checked={isChosen}
                style={styles.row}
                onPress={() => choose(address)}
              >
                <View style={[styles.radio, isChosen && styles.chosen]} />
                <View style={styles.texts}>
                  <Text style={styles.place}>{address.mainAddress}</Text>
                  <Text style={styles.room}>{address.supplementalAddress}</Text>
                </View>
              </Pressable>
            )
          })}
        </ScrollView>
        <SafeArea />
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    width: ypx(375),
    paddingHorizontal: ypx(16),
    paddingBottom: ypx(12),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  heading: { fontSize: ypx(16), lineHeight: ypx(52), fontWeight: '500', color: '#333', textAlign: 'center' },
  list: { maxHeight: ypx(360) },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: ypx(72) },
  radio: {
    width: ypx(20),
    height: ypx(20),
    marginRight: ypx(12),
    borderWidth: 1,
    borderColor: '#DADADA',
    borderRadius: ypx(10),
  },
  chosen: { borderWidth: ypx(6), borderColor: colors.brand },
  texts: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: '#F3F3F3',
  },
  place: { fontSize: ypx(16), color: '#111' },
  room: { marginTop: ypx(4), fontSize: ypx(12), color: colors.textSoft },
})
