import { useMemo, useState } from 'react';

import { ChargeCard } from '@/components/cobrancas/hoje/ChargeCard';
import { ChargesTotal } from '@/components/cobrancas/hoje/ChargesTotal';
import { ClubDues } from '@/components/cobrancas/hoje/ClubDues';
import { PixInvitation } from '@/components/cobrancas/hoje/PixInvitation';
import { StageChips, type ChosenStage } from '@/components/cobrancas/hoje/StageChips';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { stageOf } from '@/lib/cobrancas/dunning';
import { pendingCharges } from '@/lib/cobrancas/monthReport';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';

export default function Cobrancas() {
  const { appointments, ready } = useData();
  const today = useToday();
  const [chosen, setChosen] = useState<ChosenStage>('todas');
  const [openId, setOpenId] = useState<string | null>(null);
  const pending = useMemo(() => pendingCharges(appointments), [appointments]);
  // One charge alone has no chips to choose from.
  const stage = pending.length > 1 ? chosen : 'todas';
  const shown = stage === 'todas' ? pending : pending.filter((a) => stageOf(a, today) === stage);

  return (
    // The next charge moves up to where "Recebi" was pressed.
    <DoubleTapGuard shown={pending.length} style={{ flex: 1 }}>
      <Screen
        title="Cobrar hoje"
        subtitle={counted(shown.length, 'cobrança pendente', 'cobranças pendentes')}
        back
        bottomPad={32}
        list={{
          data: shown,
          keyOf: ({ id }) => id,
          render: (a) => (
            <ChargeCard
              a={a}
              today={today}
              showsPix={a.id === openId}
              onTogglePix={() => setOpenId(a.id === openId ? null : a.id)}
            />
          ),
        }}
      >
        <ChargesTotal charges={pending} />
        <ClubDues today={today} />
        {shown.length > 0 && <PixInvitation />}
        {pending.length > 1 && (
          <StageChips charges={pending} today={today} value={stage} onChange={setChosen} />
        )}
        {!ready && <SkeletonList />}
        {ready && shown.length === 0 && (
          <EmptyState
            art="cobrancas"
            {...(pending.length > 0
              ? { title: 'Nenhuma neste aviso', text: 'Escolha outro aviso acima.' }
              : { title: 'Nada a cobrar', text: 'Todos os atendimentos realizados estão pagos.' })}
          />
        )}
      </Screen>
    </DoubleTapGuard>
  );
}
