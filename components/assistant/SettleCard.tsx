import { Button } from '@/components/ui';
import { list } from '@/lib/assistant/language/list';
import { useReceive } from '@/lib/cobrancas/useReceive';
import { useReceiveTogether } from '@/lib/cobrancas/useReceiveTogether';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { totalOf, type MoneyRow } from '@/lib/negocio/dinheiro/records';
import { nameOf, whatOf } from '@/lib/negocio/dinheiro/rowText';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  /** Of one client: a single one, or all of them. */
  debts: MoneyRow[];
  /** Gets what was received, in words. */
  done: (text: string) => void;
  /** It was something else: an income of its own. */
  other: () => void;
  cancel: () => void;
};

/** Money that came for what the client owes: entered as an income, it would count twice. */
export function SettleCard({ debts, done, other, cancel }: Props) {
  const { clientById } = useData();
  const receive = useReceive();
  const receiveTogether = useReceiveTogether();
  const [first, ...more] = debts;
  if (!first) return null;
  const parts = debts.map((debt) => `${whatOf(debt)} ${brl(debt.amount)}`);
  const what = `${nameOf(first, clientById)} · ${more.length ? list(parts, parts.length) : whatOf(first)}`;
  const total = brl(totalOf(debts));
  const settle = () => {
    if (more.length) void receiveTogether(debts);
    else receive.row(first);
    done(`Recebido: ${total} de ${what}.`);
  };
  return (
    <ConfirmCard
      title="Entendi um pagamento"
      what={`+ ${total}`}
      details={more.length ? what : `${what} · ${relDay(first.date)}`}
      action={{ label: 'Recebi', icon: 'checkmark', onPress: settle }}
      onCancel={cancel}
    >
      <Button small variant="ghost" label="É outra receita" onPress={other} />
    </ConfirmCard>
  );
}
