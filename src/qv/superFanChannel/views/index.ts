/** What the channel's page can show. */
export { CitySelectView } from './CitySelectView'
export { ErrorView, FailLocationView, NotMatchCityView } from './emptyViews'
export { MainView } from './MainView'
export { EndView, NotStartView } from './timeViews'
