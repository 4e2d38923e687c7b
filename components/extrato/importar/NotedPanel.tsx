/*
 * Asks one question about all incoming lines that may already be marked as received, and shows
 * nothing where there are none. The answer isn't stored here: it is read from the lines, so the
 * parent must change them in `onChange`.
 */
import { Panel, T } from '@/components/ui';
import { Choices } from '@/components/ui/Choices';
import { amountOf, unsureLines } from '@/lib/extrato/conciliacao/match/alreadyNoted';
import type { PreviewLine } from '@/lib/extrato/conciliacao/records';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';

type Props = { lines: PreviewLine[]; onChange: (isNoted: boolean) => void };

/** Asks once whether lines that name nobody are what was marked as received: then they count nothing more. */
export function NotedPanel({ lines, onChange }: Props) {
  const money = useMoney();
  // One line with a match is enough to show "Já está no app": with one matched of three, that
  // answer is selected.
  const unsure = unsureLines(lines);
  if (unsure.length === 0) return null;
  const fit = unsure.length === 1 ? 'bate' : 'batem';
  return (
    <Panel title="Já recebido?">
      <T style={{ marginBottom: 12 }}>
        {`${counted(unsure.length, 'entrada')}, ${money(amountOf(unsure))}, ${fit} com o que você marcou "Recebi".`}
      </T>
      <Choices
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
