import { getCurrentPages } from './container'
import { usePage } from './PageContext'

/** Answers after a request whether the customer is still here: only then may the page leave or be replaced. */
export function useIsOnTop(): () => boolean {
  const page = usePage()
  return () => getCurrentPages().at(-1) === page
}
