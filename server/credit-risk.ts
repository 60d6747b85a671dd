import type { Operations } from './operation'

export const creditRisk: Operations = {
  /** Every fourth summary is one of logistics. */
  getCreditRiskdetail: ({ fields: { id } }) => ({ creditId: id, creditVariety: Number(id) % 4 ? 0 : 1 }),
}
