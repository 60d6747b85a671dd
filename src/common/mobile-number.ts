/** Returns an error text, or false if the form's mobile number has 11 digits and begins with 1. */
export const mobileProblem = ({ mobile }: { mobile: string }) =>
  !/^1\d{10}$/.test(mobile) && '手机号输入错误，请重新输入'
