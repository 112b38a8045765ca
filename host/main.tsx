import './base.css'
import { createRoot } from 'react-dom/client'
import { Desk } from './Desk'
import { listenToContainers, offerModules } from './phone/containers'
import { listenForMessages } from './phone/messages'
import { openLink } from './phone/navigator'
import { servicesFor } from './phone/services'
import { testApi } from './testApi'

offerModules(servicesFor)
listenToContainers()
listenForMessages()
window.phone = testApi

const root = document.getElementById('root')
if (!root) throw new Error('The page has no element "root" to draw in.')
createRoot(root).render(<Desk />)

// A link from outside the phone: /?link=…
const link = new URLSearchParams(location.search).get('link')
if (link) openLink(link)
