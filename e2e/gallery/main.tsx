import { createRoot } from 'react-dom/client'
import { env } from '@/common/base-core/env'
import { Gallery } from './Gallery'

env.init(null, { brand: 'qv', envName: 'uat' })

// No component stands here: the development server would load its file a second time, by another address.
const root = document.getElementById('root')
if (root) createRoot(root).render(<Gallery />)
