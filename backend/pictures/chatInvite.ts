/** The card that invites to a store's chat group. Its words come from the app. */
export const drawChatInvite =
  () => `<svg xmlns="http://www.w3.org/2000/svg" width="702" height="128" viewBox="0 0 351 64">
  <defs><linearGradient id="g"><stop stop-color="#fff"/><stop offset="1" stop-color="#e6f7ec"/></linearGradient></defs>
  <rect width="351" height="64" rx="12" fill="url(#g)"/>
  <circle cx="42" cy="32" r="22" fill="#34b566"/>
  <path d="M30 29a10 8 0 1 1 6 7.300L31 38l1-3.500A8 8 0 0 1 30 29Z" fill="#fff"/><path d="M45 33a8 6.500 0 0 1 5 11.500l1 3-4-1.800A8 6.500 0 1 1 45 33Z" fill="#dff5e7"/>
  <rect x="277" y="19" width="60" height="26" rx="13" fill="#34b566"/>
  <path d="M292 32h24M310 26l6 6-6 6" fill="none" stroke="#fff" stroke-width="2.500" stroke-linecap="round" stroke-linejoin="round"/></svg>`
