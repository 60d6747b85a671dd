/*
 * Offers this module's pages as examples, two of them also for `boss`.
 */
import { examples } from '@/host/examples'
import { chart, chartTest, homePage, map, ui } from './pages'

export default examples(
  [homePage],
  [homePage, {}, 'boss'],
  [chart],
  [chart, {}, 'boss'],
  [chartTest],
  [map],
  [ui],
)
