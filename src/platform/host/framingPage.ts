/**
 * Posts a question to the parent window and turns the message that bears the same id into a
 * settled promise. Reply or timeout, whichever is first, takes the listener away again.
 */
const patience = 10_000

/** Asks the web page that frames this one, and hears only that page at that origin. */
export function askFramingPage<Result>(origin: string | undefined, method: string, args: unknown[]) {
  return new Promise<Result>((resolve, reject) => {
    const page = window.parent
    // A page that nobody frames is its own parent, and would otherwise post the question to
    // itself.
    if (page === window || !origin) return reject(new Error(`执行失败: ${method}`))
    const id = `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`

    const timer = setTimeout(() => {
      window.removeEventListener('message', hear)
      reject(new Error(`执行超时: ${method}`))
    }, patience)

    function hear({ source, origin: sender, data }: MessageEvent) {
      // Questions that are open together each have a listener, and the id tells whose answer this
      // is.
      if (source !== page || sender !== origin || data?.id !== id) return
      clearTimeout(timer)
      window.removeEventListener('message', hear)
      if (data.success === true) resolve(data.result)
      else reject(new Error(data.result))
    }

    window.addEventListener('message', hear)
    page.postMessage({ id, method, args }, origin)
  })
}
