import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'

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
  const usual = !searchValue
    ? '请输入您企业的名字进行查询'
    : globalSearch
      ? '您的企业还未申请开通企业专送服务'
      : '您的企业在当前城市尚未开通企业专送服务'
  return (
    <View style={styles.column}>
      {!searchValue && <SearchHint />}
      <Text style={styles.text}>{texts || usual}</Text>
      {Boolean(searchValue) && !globalSearch && (
        <QVButton title="全国搜索" style={styles.button} textStyle={styles.label} onClick={onSearchClick} />
      )}
    </View>
  )
}

function SearchHint() {
  return (
    <Svg width={ypx(124)} height={ypx(91)} viewBox="0 0 124 91" fill="none" style={styles.hint}>
      <path d="M18 82V36a4 4 0 0 1 4-4h24a4 4 0 0 1 4 4v46z" fill="#f6e0df" />
      <path d="M50 82V16a4 4 0 0 1 4-4h28a4 4 0 0 1 4 4v66z" fill="#f0c7c4" />
      <path
        d="M26 42h6v6h-6zM38 42h6v6h-6zM26 56h6v6h-6zM38 56h6v6h-6zM58 24h7v7h-7zM72 24h7v7h-7zM58 40h7v7h-7zM72 40h7v7h-7zM58 56h7v7h-7z"
        fill="#fff"
      />
      <path d="M8 82h108" stroke="#e8d3d1" strokeWidth="3" strokeLinecap="round" />
      <circle cx="90" cy="56" r="15" fill="#fff" stroke="#d62f35" strokeWidth="4" />
      <path d="M101 68l11 11" stroke="#d62f35" strokeWidth="6" strokeLinecap="round" />
    </Svg>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: ypx(67) },
  hint: { marginBottom: ypx(14) },
  text: { fontSize: ypx(12), lineHeight: ypx(22), color: '#999', textAlign: 'center' },
  button: {
    width: ypx(230),
    height: ypx(50),
    marginTop: ypx(63),
    borderRadius: ypx(25),
    backgroundColor: '#d62f35',
  },
  label: { fontSize: ypx(15) },
})
