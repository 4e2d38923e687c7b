import { ChoiceField, Panel, T } from '@/components/ui';
import { amountOf, unsureLines } from '@/lib/extrato/conciliacao/alreadyNoted';
import type { PreviewLine } from '@/lib/extrato/conciliacao/records';
import { useMoney } from '@/lib/format/useMoney';

type Props = { lines: PreviewLine[]; onChange: (isNoted: boolean) => void };

/** Asks once whether lines that name nobody are what was marked as received: then they count nothing more. */
export function NotedPanel({ lines, onChange }: Props) {
  const money = useMoney();
  const unsure = unsureLines(lines);
  if (unsure.length === 0) return null;
  const amount = money(amountOf(unsure));
  const what =
    unsure.length === 1 ? `1 entrada de ${amount}` : `${unsure.length} entradas, ${amount} no total`;
  return (
    <Panel title="Já recebido?">
      <T style={{ marginBottom: 8 }}>{`${what}: mesmo valor e dia do que você marcou "Recebi".`}</T>
      <ChoiceField
        label="Esse dinheiro"
        options={ANSWERS}
        value={unsure.some(({ match }) => match) ? 'app' : 'novo'}
        onChange={(answer) => onChange(answer === 'app')}
      />
    </Panel>
  );
}

const ANSWERS = [
  ['app', 'Já está no app'],
  ['novo', 'É dinheiro novo'],
] as const;
