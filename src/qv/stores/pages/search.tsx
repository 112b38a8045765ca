import { useEffect, useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { IconButton } from '@/qv/address/components/IconButton'
import { removeIllegallStr } from '@/qv/address/services/removeIllegallStr'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { StoreTimePopup } from '@/qv/stores/popups/StoreTimePopup'
import { searchHistory } from '@/qv/stores/services/searchHistory'
import { History } from './search-page/History'
import { Results } from './search-page/Results'

const typingPause = 300

/** Lies on the map page, which settles what is chosen here. */
export default function StoreSearchPage() {
  const [text, setText] = useState('')
  const [keyword, setKeyword] = useState('')
  const typed = removeIllegallStr(text)

  useEffect(() => {
    const timer = setTimeout(() => setKeyword(typed), typed ? typingPause : 0)
    return () => clearTimeout(timer)
  }, [typed])

  function submit(word: string) {
    setText(word)
    setKeyword(word)
    void searchHistory.save(word)
  }

  return (
    <BasePage title="搜索餐厅" headerFontSize={16} backgroundColor={colors.surface} disableScroll>
      <View style={styles.box}>
        <AddressIcon type="search" size={32} />
        <TextInput
          autoFocus
          aria-label="搜索餐厅"
          placeholder="搜索餐厅名称或地址"
          placeholderTextColor={colors.textFaint}
          enterKeyHint="search"
          maxLength={30}
          value={text}
          style={[styles.input, withoutFocusRing]}
          onChangeText={setText}
          onSubmitEditing={() => typed && submit(typed)}
        />
        {Boolean(text) && (
          <IconButton label="清除" onPress={() => setText('')}>
            <QVIcon type="close" size={40} color={colors.textFaint} />
          </IconButton>
        )}
      </View>
      {keyword ? <Results key={keyword} keyword={keyword} /> : <History onPick={submit} />}
      <StoreTimePopup scene="search" />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    height: ypx(36),
    marginTop: ypx(6),
    marginHorizontal: ypx(16),
    paddingLeft: ypx(12),
    borderRadius: ypx(18),
    backgroundColor: colors.page,
  },
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: ypx(14), color: colors.text },
})
