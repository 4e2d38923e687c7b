import { Button } from '@/components/ui';
import { useReceive } from '@/lib/cobrancas/useReceive';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { nameOf, whatOf } from '@/lib/negocio/dinheiro/rowText';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  debt: MoneyRow;
  /** Gets what was received, in words. */
  done: (text: string) => void;
  /** It was something else: an income of its own. */
  other: () => void;
  cancel: () => void;
};

/** Money that came for something that the client owes: entered as an income, it would count twice. */
export function SettleCard({ debt, done, other, cancel }: Props) {
  const { clientById } = useData();
  const receive = useReceive();
  const what = `${nameOf(debt, clientById)} · ${whatOf(debt)}`;
  const settle = () => {
    receive.row(debt);
    done(`Recebido: ${brl(debt.amount)} de ${what}.`);
  };
  return (
    <ConfirmCard
      title="Entendi um pagamento"
      what={`+ ${brl(debt.amount)}`}
      details={`${what} · ${relDay(debt.date)}`}
      action={{ label: 'Recebi', icon: 'checkmark', onPress: settle }}
      onCancel={cancel}
    >
      <Button small variant="ghost" label="É outra receita" onPress={other} />
    </ConfirmCard>
  );
}
