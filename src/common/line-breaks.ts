/** A text whose lines the server parts by "<br/>"; whatever else stands in it is text. */
export const inLines = (text?: string | null): string => (text ?? '').replace(/<br\/>/g, '\n')

/** Typed lines as the server keeps them. */
export const withMarks = (text: string): string => text.replace(/\r?\n/g, '<br/>')
