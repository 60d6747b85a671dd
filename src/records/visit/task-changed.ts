import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import { interviewList } from '@/module/interview/interview-list/pages'
import { taskDetail } from '@/module/interview/task-detail/pages'

/** Tells open pages that a visit task was issued, changed, assigned, answered or deleted. */
export function taskChanged(): void {
  toDoChanged()
  fire(interviewList, 'taskPullDownRefresh')
  fire(taskDetail, 'taskDetailRefresh')
}
