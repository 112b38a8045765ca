/*
 * Holds the state of the search page and the handlers for its field, its history and its way back.
 * A search puts the word at the head of the history, asks the service, and sets `answer` only if
 * no newer question was asked meanwhile. No `answer` means that the earlier words are shown. The
 * `context` of the last successful answer goes into the tracking calls, so it is empty until the
 * first one.
 */
import { type Found, menuSearch } from '@table/state/menu/menuSearch'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { hideConfirm, showConfirm, showToast } from '@table/utils/dialogs'
import { TableStorage } from '@table/utils/storage'
import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { ofCustomer } from '@/platform/customerStorage'
import { newestOnly } from '@/platform/newestOnly'
import { type SearchContext, trackSearch } from './searchTracking'

const HISTORY = 'historyList'
const MOST_WORDS = 20

/**
 * Storage may hold nothing or something of another shape, so anything but an array gives no words,
 * and entries that are empty or not strings are left out.
 */
async function storedWords(): Promise<string[]> {
  const stored = await TableStorage.getStorage(HISTORY)
  return Array.isArray(stored) ? stored.filter((word) => word && typeof word === 'string') : []
}

/** The history cannot hold up a search. */
const keepWords = (words: string[]) =>
  TableStorage.setStorage(ofCustomer(HISTORY), words).catch((error) => console.warn('historyList', error))

/**
 * A failed search and one that found nothing are kept apart: the latter has `failed: false` and an
 * empty list.
 */
type Answer = { word: string } & ({ failed: true } | { failed: false; list: Found['list'] })

/** The word in the field, the words before it, and the answer to the last search. */
export function useTableSearch() {
  const [iptValue, setIptValue] = useState('')
  /** The field takes a word from outside only when it is made anew. */
  const [fieldKey, setFieldKey] = useState(0)
  const [historyList, setHistoryList] = useState<string[]>([])
  const [answer, setAnswer] = useState<Answer>()
  const [context, setContext] = useState<SearchContext>({ uniqueId: '', bucketId: '' })
  const [questions] = useState(newestOnly)

  async function getStorageData(now = context) {
    trackSearch('searchexpansion_page', now)
    setHistoryList(await storedWords())
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens.
  useEffect(() => {
    Tdsdk.onPageBegin('searchexpansion')
    Tdsdk.onPageBegin('searchresult')
    void getStorageData()
  }, [])

  async function searchData(word: string) {
    trackSearch('searchexpansion_search', context)
    trackSearch('searchresult_page', context)
    Keyboard.dismiss()
    // An empty word is tracked and closes the keyboard, but leaves the history, the answer and any
    // running search alone.
    if (!word) return showToast('请输入想要搜索的餐品哦')
    // Searching a word again moves it to the front instead of doubling it: `[a, b]` and `b` give
    // `[b, a]`. Beyond 20 words the oldest falls off.
    const words = [word, ...historyList.filter((earlier) => earlier !== word)].slice(0, MOST_WORDS)
    setHistoryList(words)
    void keepWords(words)
    // Taken before the wait, so that a slow answer to an earlier word cannot replace that of a
    // later one.
    const isNewest = questions.ask()
    const found = await menuSearch(word)
    if (!isNewest()) return
    // The earlier `context` stays, since a failed search brings no ids.
    if (!found) return setAnswer({ word, failed: true })
    const next = { uniqueId: found.uniqueId, bucketId: found.bucketId }
    setContext(next)
    // `next` is passed on because `context` in this closure still holds the old ids until the next
    // render.
    void getStorageData(next)
    setAnswer({ word, failed: false, list: found.list })
  }

  function backHorlist() {
    // Stands before the early return, so it also takes effect while a first search is under way
    // and there is no answer to leave yet.
    questions.forget()
    if (!answer) return
    setAnswer(undefined)
    trackSearch('searchresult_back', context)
    void getStorageData()
  }
  function fill(word: string) {
    // The text alone would not reach the field; the new key makes it mount again with the word.
    setIptValue(word)
    setFieldKey(fieldKey + 1)
  }

  return {
    iptValue,
    fieldKey,
    historyList,
    answer,
    context,
    searchData,
    keyboardDidShowHandler: () => trackSearch('searchexpansion_inputbox', context),
    inputValueChange(text: string) {
      trackSearch('searchexpansion_inputbox', context)
      setIptValue(text)
      // Emptying the field by hand leads back to the earlier words, just as `back` does.
      if (!text) backHorlist()
    },
    cleanIpt: () => trackSearch('searchresult_close', context),
    setHisIpt(word: string) {
      trackSearch('searchexpansion_searchterm', context, { message: word })
      fill(word)
      // The word is handed over directly, since `iptValue` changes only with the next render.
      void searchData(word)
    },
    cleanStorage() {
      trackSearch('searchexpansion_delete', context)
      // Runs only after the diner confirms. The words vanish from the page at once, without
      // waiting for storage.
      const clean = () => {
        hideConfirm()
        setHistoryList([])
        void TableStorage.removeStore(HISTORY).catch((error) => console.warn('historyList', error))
      }
      showConfirm({
        title: '确认删除历史搜索记录？',
        mes: '',
        opts: [
          { text: '取消', color: true, back: true, onClick: hideConfirm },
          { text: '确认', onClick: clean },
        ],
      })
    },
    /** From what was found to the words before, and from there to the menu. */
    back() {
      // The first step back removes the answer but leaves the text in the field; only a second one
      // leaves the page.
      if (answer) return backHorlist()
      trackSearch('searchexpansion_back', context)
      nav.navigateBack()
    },
  }
}
