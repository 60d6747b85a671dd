/** The windows of the main frame's tabs that others fire events at. */
export const HOME = '../../main-chart/html/home-page'
export const MSG = '../../message/html/message'
