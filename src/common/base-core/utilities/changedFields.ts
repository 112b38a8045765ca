/**
 * A form is sent with all its fields, and with the names of those that the customer has changed in it: somebody else may
 * have changed the others since it was opened. Of those `together`, one brings all.
 */
export interface FormChanges {
  /** Absent when all that was sent is to count. */
  changed?: string[]
}

export function changedFields<Form extends object>(opened: Form, now: Form, together: (keyof Form)[] = []) {
  const differs = (name: keyof Form) => now[name] !== opened[name]
  const names = Object.keys(now) as (keyof Form & string)[]
  return names.filter((name) => differs(name) || (together.includes(name) && together.some(differs)))
}
