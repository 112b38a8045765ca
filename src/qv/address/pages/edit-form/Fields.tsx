import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { formatAddressListForBubble } from '@/qv/address/services/addressUtils'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { PhoneInput } from '@/qv/common-components/common/PhoneInput'
import { type ErrorMark, messages } from './addressForm'
import { AddressBubble, NameBubbles } from './Bubbles'
import { Chips } from './Chips'
import type { AddressEdit, TypedField } from './useAddressEdit'

const labels = ['家', '公司', '学校']
/** A gender is its place here, counted from 1. */
const genders = ['先生', '女士']

/** The card with everything that an address consists of. */
export function Fields({ edit }: { edit: AddressEdit }) {
  const { uinfo, change, takePlace } = edit
  const addressList = useAppSelector((state) => state.oru_address.addressList)
  const error = (mark: ErrorMark) => (edit.errorMark === mark ? messages[mark] : undefined)
  const input = (field: TypedField, label: string) => ({
    'aria-label': label,
    value: uinfo[field],
    style: styles.input,
    placeholderTextColor: '#bbb',
    onFocus: () => edit.handleFocus(field),
    onChangeText: (text: string) => edit.handleInput(text, field),
  })

  return (
    <View style={styles.card}>
      <Row
        caption="地址"
        onPress={() => edit.findPlace('anywhere')}
        error={error('validShowMainAddress')}
        below={<AddressBubble suggestion={edit.suggestion} onTake={takePlace} onClose={() => takePlace()} />}
      >
        <Pressable role="button" style={styles.place} onPress={() => edit.findPlace('anywhere')}>
          <Text numberOfLines={2} style={[styles.placeText, !uinfo.mainAddress && styles.placeholder]}>
            {uinfo.mainAddress || '点击选择收货地址'}
          </Text>
          <QVIcon type="arrow-right" size={40} color={colors.textFaint} />
        </Pressable>
      </Row>
      <Row caption="门牌号">
        <TextInput
          {...input('supplementalAddress', '门牌号')}
          placeholder={uinfo.isStreet ? '例：88号5楼502室' : '例：5号楼502室'}
          maxLength={50}
        />
      </Row>
      {!edit.isBulk && (
        <Row caption="标签">
          <Chips names={labels} chosen={uinfo.label} onChoose={(label) => change({ label })} />
        </Row>
      )}
      <Row caption="联系人" error={error('validShowName')}>
        <TextInput {...input('name', '联系人')} placeholder="收货人姓名" maxLength={20} />
        <Chips
          names={genders}
          chosen={genders[uinfo.gender - 1]}
          onChoose={(name) => change({ gender: genders.indexOf(name) + 1 })}
        />
        {edit.showNameBubble && (
          <NameBubbles
            contacts={formatAddressListForBubble({ addressList })}
            onSelect={edit.onSelectNameBubble}
          />
        )}
      </Row>
      <Row caption="手机号" error={error('validShowPhone')} isLast={!edit.isBulk}>
        <PhoneInput {...input('phone', '手机号')} placeholder="收货人手机号" />
      </Row>
      {edit.isBulk && (
        <Row caption="常点餐厅" isLast>
          <Pressable role="button" style={styles.place} onPress={edit.chooseRestaurant}>
            <Text numberOfLines={1} style={[styles.placeText, !uinfo.restaurant && styles.placeholder]}>
              {uinfo.restaurant?.storeName || '离地址最近的餐厅'}
            </Text>
            <QVIcon type="arrow-right" size={40} color={colors.textFaint} />
          </Pressable>
        </Row>
      )}
    </View>
  )
}

interface RowProps {
  caption: string
  /** Of the field, for who taps its name. */
  onPress?: () => void
  error?: string
  below?: ReactNode
  isLast?: boolean
  children: ReactNode
}

function Row({ caption, onPress, error, below, isLast, children }: RowProps) {
  return (
    <View style={!isLast && styles.ruled}>
      <View style={styles.row}>
        <Text style={styles.caption} onPress={onPress}>
          {caption}
        </Text>
        {children}
      </View>
      {error && (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      )}
      {below}
    </View>
  )
}

const captionWidth = rpx(140)

const styles = StyleSheet.create({
  card: {
    margin: rpx(24),
    paddingHorizontal: rpx(28),
    borderRadius: rpx(20),
    backgroundColor: colors.surface,
  },
  ruled: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: rpx(108) },
  caption: { width: captionWidth, fontSize: rpx(28), fontWeight: '500', color: colors.text },
  input: {
    flex: 1,
    minWidth: 0,
    height: rpx(108),
    fontSize: rpx(30),
    color: colors.text,
    ...withoutFocusRing,
  },
  place: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  placeText: { flex: 1, fontSize: rpx(30), color: colors.text },
  placeholder: { color: '#bbb' },
  error: {
    marginTop: rpx(-16),
    marginBottom: rpx(16),
    marginLeft: captionWidth,
    fontSize: rpx(24),
    color: colors.brand,
  },
})
