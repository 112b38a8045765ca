/** Far from any day on which somebody tries the app: the start of campaigns that run, and the end. */
export const longAgo = Date.UTC(2020, 0, 1)
export const farAhead = Date.UTC(2099, 0, 1, 2)
