import { Button } from '@/components/ui';
import { entryOf } from '@/lib/assistant/entryOf';
import { list } from '@/lib/assistant/language/list';
import type { LaunchCommand } from '@/lib/assistant/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay, today } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { nameOf, partText, whatOf } from '@/lib/negocio/dinheiro/rowText';
import { paymentOf } from '@/lib/negocio/receber/settle';
import { useReceive } from '@/lib/negocio/receber/useReceive';
import type { PaidDebt } from '@/lib/negocio/receber/waysToPay';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  /** Of one client, the last one maybe in part; or of brother and sister. */
  debts: PaidDebt[];
  /** What was said: maybe more than all of them. */
  command: LaunchCommand;
  /** Gets what was received, in words. */
  done: (text: string) => void;
  /** It was something else: an income of its own. */
  other: () => void;
  cancel: () => void;
};

/** Money that came for what the client owes: entered as an income, it would count twice. */
export function SettleCard({ debts, command, done, other, cancel }: Props) {
  const money = useMoney();
  const { clientById } = useData();
  const receive = useReceive();
  const [first, ...more] = debts;
  if (!first) return null;
  const parts = debts.map(({ row, amount }) => `${whatOf(row)} ${partText(amount, row.amount, money)}`);
  const isWhole = more.length === 0 && first.amount === first.row.amount;
  const names = [...new Set(debts.map(({ row }) => nameOf(row, clientById)))];
  const name = list(names, names.length);
  const what = `${name} · ${isWhole ? whatOf(first.row) : list(parts, parts.length)}`;
  const total = money(command.amount);
  const extra = sum([command.amount, ...debts.map(({ amount }) => -amount)]);
  const settle = () => {
    const payments = debts.map(({ row, amount }) => paymentOf(row, amount < row.amount ? amount : undefined));
    // Which account it came to, the bank's line will tell.
    const told = extra > 0 ? entryOf(command, command.source?.id ?? null, today()) : undefined;
    void receive(payments, told, command.date);
    done(`Recebido: ${total} de ${what}.`);
  };
  return (
    <ConfirmCard
      title="Entendi um pagamento"
      what={`+ ${total}`}
      details={[
        what,
        isWhole && relDay(first.row.date),
        command.date && `pago ${relDay(command.date)}`,
        extra > 0 && `${money(extra)} a mais`,
      ]
        .filter(Boolean)
        .join(' · ')}
      action={{ label: extra > 0 ? `É pagamento de ${name}` : 'Recebi', icon: 'checkmark', onPress: settle }}
      onCancel={cancel}
    >
      <Button small variant="ghost" label="É outra receita" onPress={other} />
    </ConfirmCard>
  );
}
