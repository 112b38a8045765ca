/** For a bundle whose first page can be drawn before the login's code has come. */
export const loadLogin = async () => (await import('./baseAuth')).baseAuth
