/*
 * Fills the place of the result list with a text chosen from the search value and the scope of the
 * search. With nothing typed it shows a picture and a prompt; with a value it says that nothing
 * was found, and in a city search it also offers to search the whole country.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import findCompany from '@/qv/enterprise/other/img/findCompany.svg'

interface EmptyViewProps {
  searchValue: string
  globalSearch: boolean
  /** Instead of the usual text. */
  texts?: string
  /** Searches the whole country. */
  onSearchClick(): void
}

/** Stands where no company is found, and before one is searched for. */
export function EmptyView({ searchValue, globalSearch, texts, onSearchClick }: EmptyViewProps) {
  // The texts prop replaces only this wording, and an empty string there falls back to it. Picture
  // and button still follow searchValue and globalSearch, so a custom text can stand above the
  // nationwide button.
  const usual = !searchValue
    ? '请输入您企业的名字进行查询'
    : globalSearch
      ? '您的企业还未申请开通企业专送服务'
      : '您的企业在当前城市尚未开通企业专送服务'
  return (
    <View style={styles.column}>
      {!searchValue && <Image source={{ uri: findCompany }} style={styles.picture} />}
      <Text style={styles.text}>{texts || usual}</Text>
      {Boolean(searchValue) && !globalSearch && (
        <QVButton title="全国搜索" style={styles.button} textStyle={styles.label} onClick={onSearchClick} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: ypx(40) },
  picture: { width: ypx(140), height: ypx(140), marginBottom: ypx(4) },
  text: { fontSize: ypx(12), lineHeight: ypx(22), color: colors.textFaint, textAlign: 'center' },
  button: {
    width: ypx(230),
    height: ypx(50),
    marginTop: ypx(63),
    borderRadius: ypx(25),
    backgroundColor: colors.brand,
  },
  label: { fontSize: ypx(15) },
})
