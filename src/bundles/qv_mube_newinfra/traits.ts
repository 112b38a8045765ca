import { stateTraits } from '@/common/base-core/traits'

stateTraits({ requestTextsTranslated: true, sharesRunningLogin: true })
