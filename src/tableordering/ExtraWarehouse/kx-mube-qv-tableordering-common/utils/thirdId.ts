/** How the table's service knows a phone, and a guest by it. */
export const thirdIdOf = (deviceId?: string) => `${deviceId?.replaceAll('-', '').slice(0, 32) ?? ''}thirdId`
