/** Turns the "<br/>" of the server's texts into line breaks. Any other HTML stays visible as text. */
export const inLines = (text?: string | null): string => (text ?? '').replace(/<br\/>/g, '\n')

/** Turns typed line breaks into "<br/>", as the server stores them. */
export const withMarks = (text: string): string => text.replace(/\r?\n/g, '<br/>')
