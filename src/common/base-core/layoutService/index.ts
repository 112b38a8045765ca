import { alert, confirm, prompt } from './dialogs'
import { hideLoading, showLoading } from './loading'
import { hideToast, toast } from './toast'

export { sequenceEventCenter as dialogCenter } from './dialogs'
export { sequenceEventCenter as loadingCenter } from './loading'
export { sequenceEventCenter as toastCenter } from './toast'

/** Feedback that a screen asks for and the newest page's views draw. */
export const layoutService = { showLoading, hideLoading, toast, hideToast, alert, confirm, prompt }
