/** A report that is lost is nobody's concern: the customer's tap goes on. */
export function unheard(report: Promise<unknown> | undefined) {
  report?.catch(() => undefined)
}
