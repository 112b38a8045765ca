/** All plain texts of the report. */
export const reportBrown = 'rgb(127,75,34)'
