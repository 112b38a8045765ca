export const STORE_PAGES = { MAP: '@/qv/stores/pages/map', SEARCH: '@/qv/stores/pages/search' } as const
