import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import { EventNames } from '@/qv/address/core/constants'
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
    return choiceOnPage(ADDRESS_PAGES.SEARCH, params, EventNames.onSearchResultSelect)
  }
}

export const searchService = SearchService.getInstance()
