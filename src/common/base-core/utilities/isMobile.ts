/** Whether the number can be a mobile phone's: every form that asks for one has the same rule. */
export const isMobile = (phone: string) => /^1[3-9]\d{9}$/.test(phone)
