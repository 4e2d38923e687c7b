/*
 * Shows the report of one month, moved by the arrows in the header. Only the body waits for the
 * data; the caption and the arrows follow the month from the start, so it can be changed while the
 * skeleton shows.
 */
import { MonthArrows } from '@/components/negocio/financeiro/MonthArrows';
import { MonthReport } from '@/components/negocio/relatorios/MonthReport';
import { Screen, SkeletonList } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { monthCaption } from '@/lib/format/months';
import { useMonth } from '@/lib/format/useMonth';

export default function Relatorio() {
  const { ready } = useData();
  const [month, setMonth] = useMonth();
  return (
    <Screen
      title="Relatório"
      subtitle={monthCaption(month)}
      back
      right={<MonthArrows month={month} onChange={setMonth} />}
      bottomPad={24}
    >
      {ready ? <MonthReport month={month} /> : <SkeletonList />}
    </Screen>
  );
}
