import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import { EventNames } from '@/qv/address/core/constants'
import { ADDRESS_PAGES } from './pageNames'

/** Lets the customer find a place on the map. */
class ConfirmService {
  private static instance?: ConfirmService

  static getInstance(): ConfirmService {
    return (ConfirmService.instance ??= new ConfirmService())
  }

  constructor() {
    if (ConfirmService.instance) throw new Error('单例模式，禁止new ConfirmService()')
  }

  /** Answers with nothing when the page is left without a choice. */
  selectAddress(params: object = {}) {
    return choiceOnPage(ADDRESS_PAGES.CONFIRM, params, EventNames.onAddressSelect)
  }
}

export const confirmService = ConfirmService.getInstance()
