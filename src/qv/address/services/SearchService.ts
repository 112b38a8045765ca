import { EventNames } from '@/qv/address/core/constants'
import type { Place } from '@/qv/address/core/placeOf'
import { choiceOnPage } from '@/qv/stores/core/choiceOnPage'
import { ADDRESS_PAGES } from './pageNames'

/** Lets the customer find a place by typing. */
class SearchService {
  private static instance?: SearchService

  static getInstance(): SearchService {
    return (SearchService.instance ??= new SearchService())
  }

  constructor() {
    if (SearchService.instance) throw new Error('单例模式，禁止new SearchService()')
  }

  /** Answers with nothing when the page is left without a choice. */
  selectSearchResult(params: object = {}) {
    return choiceOnPage<Place>(ADDRESS_PAGES.SEARCH, params, EventNames.onSearchResultSelect)
  }
}

export const searchService = SearchService.getInstance()
