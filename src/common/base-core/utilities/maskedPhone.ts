/** A phone number as others may see it: "138****0001". */
export const maskedPhone = (phone = '') => phone.replace(/^(\d{3})\d{4}/, '$1****')
