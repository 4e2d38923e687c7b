import { useState } from 'react';

import { MonthArrows } from '@/components/negocio/financeiro/MonthArrows';
import { MonthReport } from '@/components/negocio/relatorios/MonthReport';
import { Screen, SkeletonList } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { monthCaption, monthOf } from '@/lib/format/months';

export default function Relatorio() {
  const { ready } = useData();
  const [month, setMonth] = useState(() => monthOf(today()));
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
