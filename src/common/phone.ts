/** A mobile number has eleven digits and begins with 1. */
export const isMobile = (text: string) => /^1\d{10}$/.test(text)
