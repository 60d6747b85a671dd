import { page } from '@/host/pages'

/** Start page of the app. It opens the main page or the sign-in page. */
export const defualt = page('default/defualt')
