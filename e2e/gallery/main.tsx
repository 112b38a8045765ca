import '@/platform/lazyStyles'
import { createRoot } from 'react-dom/client'
import { env } from '@/common/base-core/env'
import { deviceEvents } from '@/platform/host/bridge'
import { watchTaps } from '@/platform/taps'
import { Gallery } from './Gallery'

env.init(null, { brand: 'qv', envName: 'uat' })

watchTaps()
// The phone's back key.
window.addEventListener('keydown', ({ key }) => key === 'Escape' && deviceEvents.emit('hardwareBackPress'))

// No component stands here: the development server would load its file a second time, by another address.
const root = document.getElementById('root')
if (root) createRoot(root).render(<Gallery />)
