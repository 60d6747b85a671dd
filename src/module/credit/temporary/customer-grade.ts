const grades = ['5A', '4A']

/** The grade that the server writes behind a customer's name, "某某公司-5A". */
export const customerGrade = (name: string) => grades.find((grade) => name.includes(`-${grade}`))

export const plainName = (name: string) => grades.reduce((text, grade) => text.replace(`-${grade}`, ''), name)
