export const ADDRESS_PAGES = {
  EDIT: '@/qv/address/pages/edit',
  LIST: '@/qv/address/pages/list',
  CONFIRM: '@/qv/address/pages/confirm',
  SEARCH: '@/qv/address/pages/search',
} as const
