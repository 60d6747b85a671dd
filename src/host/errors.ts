export const PAGE_FAILED = '页面出错了，请返回后重试'

/** Throws the error in a new task: it reaches the console, and the code here goes on. */
export function reportLater(error: unknown): void {
  setTimeout(() => {
    throw error
  })
}
