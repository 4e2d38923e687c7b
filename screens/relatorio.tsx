import { useState } from 'react';

import { MonthArrows } from '@/components/negocio/financeiro/MonthArrows';
import { MonthReport } from '@/components/negocio/relatorios/MonthReport';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { monthCaption, monthOf } from '@/lib/format/months';

export default function Relatorio() {
  const { ready } = useData();
  const { isLocked } = useAreaLock();
  const [month, setMonth] = useState(() => monthOf(today()));
  return (
    <Screen
      title="Relatório"
      subtitle={monthCaption(month)}
      back
      right={<MonthArrows month={month} onChange={setMonth} />}
      bottomPad={24}
    >
      {isLocked('servicos') ? (
        <EmptyState
          icon="lock-closed-outline"
          title="Serviços está bloqueado"
          text="Abra a área Serviços para ver o relatório do mês."
        />
      ) : ready ? (
        <MonthReport month={month} />
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
