// What only callers outside the app ask for. It comes once the first page is at rest.
import './arrivalReminder'
import './detailLock'
import './foodDetail'
import './slices'
import './superComboPrices'
