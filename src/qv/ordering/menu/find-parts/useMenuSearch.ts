import { useCallback, useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { newestOnly } from '@/platform/newestOnly'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { doIntelligentSearch, type SearchResult } from '@/qv/ordering/state/menu/actions'
import type { MenuItem } from '@/qv/ordering/state/menu/records'
import { asInMenu, findHandleProduct, noticeOf } from './productStatus'
import { keepHistory, readHistory, withWord } from './searchHistory'

/** The word in the field, the words before it, and the answer to the last search. */
export function useMenuSearch() {
  /** As it was typed. It is never URI-encoded, so a "%" in it is a character like any other. */
  const [findKeyWord, setKeyWord] = useState('')
  /** The field takes a word from outside only when it is made anew. */
  const [fieldKey, setFieldKey] = useState(0)
  const [historys, setHistorys] = useState(readHistory)
  const [answer, setAnswer] = useState<SearchResult & { word: string }>()
  const [questions] = useState(newestOnly)

  // What is found here may run out or change its price on the way into the cart, or as the menu learns it.
  const invalidItems = useAppSelector((state) => state.cart_data.saveCartData.invalidItems)
  const menu = useAppSelector((state) => state.menu_data.originFormatList)
  const apply = useCallback((change: (found: MenuItem[]) => MenuItem[]) => {
    setAnswer((now) => (now?.resType === 'success' ? { ...now, findList: change(now.findList) } : now))
  }, [])
  useEffect(
    () => apply((found) => (invalidItems ?? []).map(noticeOf).reduce(findHandleProduct, found)),
    [apply, invalidItems],
  )
  useEffect(() => apply((found) => asInMenu(found, menu)), [apply, menu])

  async function search(word: string) {
    Keyboard.dismiss()
    setHistorys(keepHistory(withWord(historys, word)))
    const isNewest = questions.ask()
    const result = await store.dispatch(doIntelligentSearch(word))
    if (isNewest()) setAnswer({ ...result, word })
  }

  return {
    findKeyWord,
    fieldKey,
    historys,
    answer,
    search,
    onSearchInput(text: string) {
      setKeyWord(text)
      if (text !== '') return
      questions.forget()
      setAnswer(undefined)
    },
    tagSearch(word: string) {
      setKeyWord(word)
      setFieldKey(fieldKey + 1)
      void search(word)
    },
    openDeleteModal() {
      void DataControl.openTipLayer({
        titleArr: ['确认删除历史搜索记录？'],
        btnArr: [{ text: '取消' }, { text: '确认', handler: () => setHistorys(keepHistory([])) }],
      })
    },
  }
}
