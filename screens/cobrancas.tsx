/*
 * Lists the charges made from the open debts and narrows them to one dunning stage. The debts pass
 * through chargesOf, then through a filter that compares stageOf for today with the chosen stage.
 * The total and the chips get the unfiltered charges, so the choice changes only the list, its
 * count and the empty text. What useAsking returns as its message is shown in the sheet at the
 * end.
 */
import { useMemo, useState } from 'react';

import { ChargeCard } from '@/components/cobrancas/hoje/ChargeCard';
import { ChargesTotal } from '@/components/cobrancas/hoje/ChargesTotal';
import { PixInvitation } from '@/components/cobrancas/hoje/PixInvitation';
import { StageChips, type ChosenStage } from '@/components/cobrancas/hoje/StageChips';
import { useAsking } from '@/components/cobrancas/hoje/useAsking';
import { MessageSheet } from '@/components/perfil/MessageSheet';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { chargesOf } from '@/lib/cobrancas/charges';
import { stageOf } from '@/lib/cobrancas/dunning';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { useDebts } from '@/lib/negocio/dinheiro/useDebts';

export default function Cobrancas() {
  const debts = useDebts();
  const today = useToday();
  const [chosen, setChosen] = useState<ChosenStage>('todas');
  // One id for the whole list, not a flag in each card: opening the Pix of a second card closes
  // the first, and pressing the open one sets null.
  const [openId, setOpenId] = useState<string | null>(null);
  const { ask, message, close } = useAsking();
  // Debts that are not there yet give an empty list. That is why the subtitle, the total and the
  // empty state test debts itself: a length of 0 alone would claim that nothing is owed during
  // loading.
  const charges = useMemo(() => chargesOf(debts?.rows ?? []), [debts]);
  // One charge alone has no chips to choose from.
  const stage = charges.length > 1 ? chosen : 'todas';
  // With three charges of which one is in the chosen stage, the subtitle counts 1 while the chips
  // still get all three. If only one charge is left, it is shown whatever was chosen before.
  const shown = stage === 'todas' ? charges : charges.filter((charge) => stageOf(charge, today) === stage);

  return (
    // The next charge moves up to where "Recebi" was pressed.
    <DoubleTapGuard shown={debts?.rows.length} style={{ flex: 1 }}>
      <Screen
        title="Cobrar hoje"
        subtitle={debts ? counted(shown.length, 'cobrança pendente', 'cobranças pendentes') : ' '}
        back
        bottomPad={32}
        list={{
          data: shown,
          keyOf: ({ id }) => id,
          render: (charge) => (
            <ChargeCard
              charge={charge}
              today={today}
              showsPix={charge.id === openId}
              onTogglePix={() => setOpenId(charge.id === openId ? null : charge.id)}
              onAsk={ask}
            />
          ),
        }}
      >
        {debts ? <ChargesTotal charges={charges} total={debts.total} /> : <SkeletonList />}
        {shown.length > 0 && <PixInvitation />}
        {charges.length > 1 && (
          <StageChips charges={charges} today={today} value={stage} onChange={setChosen} />
        )}
        {debts && shown.length === 0 && (
          <EmptyState
            art="cobrancas"
            {...(charges.length > 0
              ? { title: 'Nenhuma neste aviso', text: 'Escolha outro aviso acima.' }
              : { title: 'Nada a cobrar', text: 'Todos os atendimentos realizados estão pagos.' })}
          />
        )}
      </Screen>
      <MessageSheet req={message} onClose={close} />
    </DoubleTapGuard>
  );
}
