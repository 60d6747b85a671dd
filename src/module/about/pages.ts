/*
 * Declares the about page by its path, without any parameters.
 */
import { page } from '@/host/pages'

export const about = page('about/about')
