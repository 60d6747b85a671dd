/*
 * Answers requests about daily tracks: a customer's list, a page, one record and saving. Tracks
 * have no status, so saving ends with the stored row and no workflow step follows.
 */
import { codeOf } from './data/days'
import { beginRecord, type DailyTrack } from './data/logistics-records'
import { findByCustomerId, saveForm, pageOf, requestedRecord, resultOf, unitOf } from './logistics-record'
import { byId, has, type Operations } from './operation'

export const dailyTracks: Operations = {
  ...findByCustomerId(({ dailyTracks }) => dailyTracks),
  getDetail: requestedRecord(({ dailyTracks }) => dailyTracks),
  getLogisticsDailyTrackPage: pageOf(({ dailyTracks }) => dailyTracks, undefined, {
    'riskCtrl.recordCode': has(({ riskCtrl }) => riskCtrl?.recordCode),
  }),
  // The creating unit and the track code are set only for a new track; an edit replaces just
  // trackDetail and riskCtrl.
  saveDailyTrackNew: (ask) =>
    resultOf(
      saveForm<DailyTrack>(
        ask,
        ask.data.dailyTracks,
        (writer, made, ...about) => ({
          ...beginRecord(writer, made, ...about),
          ...unitOf(ask, 'create'),
          trackCode: codeOf('GZ', made.id, made.createDate),
        }),
        {
          trackDetail: ask.fields.trackDetail,
          riskCtrl: byId(ask.data.riskSummaries, ask.fields.riskId),
        },
      ),
    ),
}
