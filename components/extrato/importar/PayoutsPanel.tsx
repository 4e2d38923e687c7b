import { ChoiceField, Panel, T } from '@/components/ui';
import { areCounted, paidOutAlone } from '@/lib/extrato/conciliacao/payoutsAlone';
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
      <T style={{ marginBottom: 8 }}>{`${money(amount)} vieram da maquininha. De que vendas?`}</T>
      <ChoiceField
        label="Essas vendas"
        options={ANSWERS}
        value={areCounted(lines) ? 'app' : 'novas'}
        onChange={(answer) => onChange(answer === 'app')}
      />
    </Panel>
  );
}

const ANSWERS = [
  ['app', 'Já estão no app'],
  ['novas', 'Não estão no app'],
] as const;
