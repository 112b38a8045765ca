import { getResquestCodeParmas } from '@/common/geetest/getResquestCodeParmas'

/** What asks for a code: the fields of the phone, and the caller's own, which win. */
export const smsParams = async <Fields extends object>(extra?: Fields) => ({
  ...(await getResquestCodeParmas()),
  ...extra,
})
