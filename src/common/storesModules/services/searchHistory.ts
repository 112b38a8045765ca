/*
 * Keeps search words in React state, reads them from storage once after mounting and writes each
 * change back.
 */
import { useEffect, useState } from 'react'
import { storeStorage } from '@/common/stores-core/storeStorage'
import { ofCustomer } from '@/platform/customerStorage'

const key = 'storesModule_searchHistory'
const mostKept = 10

/** The member bundle's keywords, newest first. */
export function useSearchHistory() {
  const [keywords, setKeywords] = useState<string[]>([])
  useEffect(() => {
    void storeStorage.superGet(key).then((stored) => {
      if (Array.isArray(stored)) setKeywords(stored.filter((word) => typeof word === 'string'))
    })
  }, [])

  function keep(words: string[]) {
    setKeywords(words)
    void storeStorage.superSave(ofCustomer(key), JSON.stringify(words))
  }
  return {
    keywords,
    // A repeated word moves to the front: adding b to a, b, c gives b, a, c. An eleventh word
    // pushes out the oldest.
    add: (word: string) => keep([word, ...keywords.filter((other) => other !== word)].slice(0, mostKept)),
    clear: () => keep([]),
  }
}
