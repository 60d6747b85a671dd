import { fire } from '@/host/windows'
import { homePage } from '@/module/main-chart/pages'
import { message } from '@/module/message/pages'

/** Says that what waits for the user has changed: he has decided or handed in something. */
export function toDoChanged(): void {
  fire(message, 'refreshList')
  fire(homePage, 'refreshMessage')
}
