/** A text as a part of a regular expression that finds nothing but this text. */
export const asPattern = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
