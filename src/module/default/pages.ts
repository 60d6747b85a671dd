import { page } from '@/host/pages'

/** The app starts here. */
export const defualt = page('default/defualt')
