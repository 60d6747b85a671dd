import type { ValueColumn } from '@/ui/table/columns'

/** Figures by their labels, with the fields that they show. */
export const figures = <Row>(
  as: ValueColumn<Row>['as'],
  of: Record<string, keyof Row & string>,
): ValueColumn<Row>[] => Object.entries(of).map(([label, value]) => ({ label, value, as }))
