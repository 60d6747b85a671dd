import { codeOf } from './data/days'
import { beginRecord, type DailyTrack } from './data/logistics-records'
import { findByCustomerId, keep, pageOf, sought, told, unitOf } from './logistics-record'
import { byId, has, type Operations } from './operation'

export const dailyTracks: Operations = {
  ...findByCustomerId(({ dailyTracks }) => dailyTracks),
  getDetail: sought(({ dailyTracks }) => dailyTracks),
  getLogisticsDailyTrackPage: pageOf(({ dailyTracks }) => dailyTracks, undefined, {
    'riskCtrl.recordCode': has(({ riskCtrl }) => riskCtrl?.recordCode),
  }),
  saveDailyTrackNew: (ask) =>
    told(
      keep<DailyTrack>(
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
