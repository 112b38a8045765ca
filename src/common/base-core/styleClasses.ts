import type { StyleProp } from 'react-native'

type StyleRecord = Record<string, any>

const classes = new Map<string, StyleRecord>()

/** Gives style records the names by which callers style a control from outside. */
export function registerClasses(records: Record<string, StyleRecord>) {
  for (const [name, record] of Object.entries(records)) classes.set(name, record)
}

/** The styles behind a class name; several names are separated by spaces, and unknown ones style nothing. */
export function classStyles(className: string | undefined): StyleProp<any>[] {
  return className ? className.split(/\s+/).flatMap((name) => classes.get(name) ?? []) : []
}
