import type { SentRecord } from '@/api/risk-meeting'
import type { Code } from '@/common/types'
import { codeOptions, textOptions, type Option } from '@/ui/input/fields'

/** Input for an action. Kept until it is sent, or the user cancels. */
export interface Draft {
  text: string
  choice: Code
  /** The addressee of a talk message. */
  toId: Code
  toName: string
  /** Storage keys of the photos. */
  photos: string[]
}
export const emptyDraft = (): Draft => ({ text: '', choice: '', toId: '', toName: '', photos: [] })

/** An action in the room, e.g. a vote: what its dialog asks for, and what is sent. */
export interface MeetingAction {
  title: string
  /** Explains the action or the input. */
  label?: string
  /** Marks the label as required. */
  required?: boolean
  choices?: Option[]
  /** Message if nothing was chosen. */
  noChoice?: string
  placeholder?: string
  /** Message if no text was entered; without it the text may be empty. */
  noText?: string
  /** Caption of the button that sends it. */
  send: string
  /** Hides the button "取消". */
  noCancel?: boolean
  record(draft: Draft): SentRecord
  /** Keeps the choice for the next time. */
  keepsChoice?: boolean
}

export const meetingActions = {
  vote: {
    title: '表决',
    label: '请谨慎选择表决意见，点击“发表”后即生效，不可重复表决。',
    choices: textOptions(['同意', '不同意']),
    noChoice: '请勾选您的表决意见！',
    placeholder: '表决意见非必填',
    send: '发表',
    noCancel: true,
    record: ({ choice, text }) => ({ type: 1, result: String(choice), content: text }),
  },
  report: {
    title: '汇报',
    noText: '请填写您的汇报内容。',
    send: '汇报完毕',
    record: ({ text }) => ({ type: 1, content: text }),
  },
  talk: {
    title: '自由沟通',
    noText: '请输入您的沟通内容',
    send: '发布',
    record: ({ text, toId, toName, photos }) => ({
      type: 2,
      content: toId ? `@${toName} ${text}` : text,
      focusId: toId,
      ...(photos.length > 0 && { picJson: JSON.stringify(photos) }),
    }),
  },
  pause: {
    title: '暂停会议',
    label: '请填写暂停原因：',
    required: true,
    noText: '请填写您暂停说明',
    send: '确认暂停',
    record: ({ text }) => ({ type: 4, status: 2, content: text }),
  },
  restart: {
    title: '再次启动会议',
    label: '请填写启动说明：',
    required: true,
    noText: '请填写您的启动说明',
    send: '再次启动',
    record: ({ text }) => ({ type: 4, status: 1, content: text }),
  },
  end: {
    title: '终止会议',
    label: '请谨慎选择会议终止后，授信的后续流程：',
    required: true,
    choices: codeOptions('5 重走风控会 6 授信作废'),
    noChoice: '请勾选您的终止流程类型！',
    placeholder: '请填写终止原因',
    noText: '请填写您的终止说明',
    send: '确认',
    keepsChoice: true,
    record: ({ choice, text }) => ({ type: 4, status: String(choice), content: text }),
  },
  veto: {
    title: '一票否决',
    label: '尊敬的董事长，一票否决后，风控会将结束，同时授信将直接作废，请谨慎操作哦：）',
    required: true,
    noText: '尊敬的董事长，请输入您的一票否决的原因',
    send: '确认',
    record: ({ text }) => ({ type: 4, status: 7, content: text }),
  },
} satisfies Record<string, MeetingAction>

export type ActionName = keyof typeof meetingActions
export const actionOf = (name: ActionName): MeetingAction => meetingActions[name]

export const VOTING = 4
export const TALKING = 5

/** Buttons from left to right, by the `opType` that the server sends: what the user may do now. */
const groups: Record<string, { name: ActionName | 'members'; button: string }[]> = {
  1: [
    { name: 'restart', button: '再次启动' },
    { name: 'end', button: '终止会议' },
    { name: 'members', button: '人员变更' },
  ],
  2: [
    { name: 'pause', button: '暂停' },
    { name: 'talk', button: '自由沟通' },
  ],
  3: [
    { name: 'talk', button: '自由沟通' },
    { name: 'report', button: '汇报' },
  ],
  [VOTING]: [
    { name: 'talk', button: '自由沟通' },
    { name: 'vote', button: '表决' },
  ],
  [TALKING]: [{ name: 'talk', button: '自由沟通' }],
  7: [
    { name: 'veto', button: '一票否决' },
    { name: 'talk', button: '自由沟通' },
  ],
}
export const buttonsOf = (opType: Code) => groups[opType] ?? []
