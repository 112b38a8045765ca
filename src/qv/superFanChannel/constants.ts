/** What members can prove to be. */
export const PEOPLE_TYPE = { STUDENT: 'collegestudent', RETIRED: 'retire' } as const
export type PeopleType = (typeof PEOPLE_TYPE)[keyof typeof PEOPLE_TYPE]

/** How a verification ended, as it is tracked. */
export const VERIFY_RESULT = { SUCCESS: 'certified', FAIL: 'notcertified' } as const

/** How a member stands with a coupon for verified people, as it is tracked. */
export const VERIFT_COUPON_STATUS = { UNCOUPON: 'UNCOUPON', TOUSE: 'TOUSE', NOTLOGIN: 'NOTLOGIN' } as const

/** The city that was found last. */
export const KEY_CITY = 'KEY_CITY'

declare module '@/platform/events' {
  interface AppEvents {
    /** The member has proved what the coupon that was tapped last asks for. */
    KEY_CONTINUE_COUPON: [type: PeopleType]
    /** A film or a sound begins; the others on the page stop. */
    KEY_PAUSE_VIDEO: [starting: string]
  }
}
