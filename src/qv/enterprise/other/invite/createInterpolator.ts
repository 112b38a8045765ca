import { PlaceholderHelper } from '@/common/base-core/utilities/PlaceholderHelper'

/** Fills the placeholders in what the editors have written. The marks must tell a beginning from an end. */
export function createInterpolator(
  open: string,
  close: string,
  options?: ConstructorParameters<typeof PlaceholderHelper>[2],
): PlaceholderHelper {
  if (!open || !close) throw new Error('必须指定插值前缀和后缀')
  if (open === close) throw new Error('插值前缀和后缀不能相同')
  return new PlaceholderHelper(open, close, options)
}
