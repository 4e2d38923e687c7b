/*
 * Shows one day's visits under a heading with the day's total. That total comes from the caller,
 * because `visits` may hold just the first part of the day; adding up the rows here would then
 * give too little.
 */
import { StatementRow } from '@/components/negocio/StatementRow';
import { Panel, Section, T } from '@/components/ui';
import type { Appointment } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';

type Props = {
  label: string;
  visits: Appointment[];
  /** Of all visits of the day, also of those that are not shown yet. */
  total: number;
};

export function VisitsOfDay({ label, visits, total }: Props) {
  const money = useMoney();
  return (
    <>
      <Section
        title={label}
        action={
          <T size={14} weight="700" tone="muted">
            {money(total)}
          </T>
        }
      />
      <Panel>
        {visits.map((visit, place) => (
          <StatementRow key={visit.id} a={visit} showDate={false} last={place === visits.length - 1} />
        ))}
      </Panel>
    </>
  );
}
