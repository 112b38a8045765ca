import { createElement } from 'react'
import { Text } from 'react-native'
import { register } from '@/common/base-core/moduleRegistry'
import '@/qv/ordering/core/registry'
import '@/qv/ordering/published/core'
import '@/qv/ordering/slots/registerSlots'
import './cartSteps'
import { actionsReset, dataReset } from './dataReset'
import './initial/session'

// The bundle loads this file with its first page. From then on the five slices are in the store, the request
// layer can mend a session, and the slots can be looked up, whichever page comes first.

register('qvOrderingCommonUtilsDataReset', { default: dataReset, actionsReset })
register('qvOrderingReduxReduxPages', { default: () => createElement(Text, null, ' pages') })
