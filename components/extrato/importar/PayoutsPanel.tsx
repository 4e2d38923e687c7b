import { Panel, T } from '@/components/ui';
import { Choices } from '@/components/ui/Choices';
import { areCounted, paidOutAlone } from '@/lib/extrato/conciliacao/match/payoutsAlone';
import type { PreviewLine } from '@/lib/extrato/conciliacao/records';
import { useMoney } from '@/lib/format/useMoney';

type Props = { lines: PreviewLine[]; onChange: (isCounted: boolean) => void };

/** Asks what a card machine has paid out, where no report tells its sales: noted in the app, they would count twice. */
export function PayoutsPanel({ lines, onChange }: Props) {
  const money = useMoney();
  const amount = paidOutAlone(lines);
  if (amount === 0) return null;
  return (
    <Panel title="Dinheiro da maquininha">
      <T
        style={{ marginBottom: 12 }}
      >{`${money(amount)} vieram da maquininha. Essas vendas já estão no app?`}</T>
      <Choices
        options={ANSWERS}
        value={areCounted(lines) ? 'app' : 'novas'}
        onChange={(answer) => onChange(answer === 'app')}
      />
    </Panel>
  );
}

const ANSWERS = [
  ['app', 'Já estão no app'],
  ['novas', 'São novas'],
] as const;
