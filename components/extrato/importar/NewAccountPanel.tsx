/*
 * Offers to create the account that a statement belongs to, or to choose one that exists. If the
 * person already stated the balance of some account, a warning and a button suggest that one, and
 * creating becomes the secondary choice. The same holds for a file with neither bank nor PDF data:
 * there nothing is preselected, while otherwise a new account is.
 */
import { Button, ChoiceField, InfoBox } from '@/components/ui';
import { idMadeFor } from '@/lib/extrato/accountMade';
import { pdfAccountName } from '@/lib/extrato/pdf/account';
import type { ParsedStatement } from '@/lib/extrato/records';
import { addDays } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { accounts } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { NEW_ACCOUNT, type Target } from './useTarget';

/** Makes the account that a PDF is of, with the balance that it began with. */
export function NewAccountPanel({ parsed, target }: { parsed: ParsedStatement; target: Target }) {
  const { save, current } = accounts.use();
  const { show } = useToast();
  const money = useMoney();
  const { sp } = useTheme();
  const name = pdfAccountName(parsed);
  // Zero where the file is no PDF or the PDF gives no opening balance.
  const opening = parsed.pdf?.opening ?? 0;
  const { said, choose, hasAccounts } = target;
  // The file may well be of one that is there.
  const isOpen = hasAccounts && !parsed.bank && !parsed.pdf;
  const create = () => {
    const days = parsed.rows.map(({ date }) => date);
    // The earliest of the PDF's start and all line dates, as a line may be older than the stated
    // start. The sort goes by text, so dates must sort as text. Needs a start or at least one
    // line.
    const first = [parsed.pdf?.start ?? days[0]!, ...days].sort()[0]!;
    // The opening balance is from before the first line, hence the day before: with a start on 2
    // March and lines from 3 March, it is known on 1 March.
    const knownOn = addDays(first, -1);
    const id = idMadeFor(parsed.rows, current());
    // `choose` takes the id that `save` returns, so the account is selected as soon as it exists.
    choose(save({ id, name, kind: 'corrente', opening, knownOn, color: null, archived: false }).id);
    show(`${name} criada com o saldo do extrato.`);
  };
  return (
    <>
      {hasAccounts && (
        <ChoiceField
          label="Conta do extrato"
          options={target.options}
          value={target.id ?? (isOpen ? null : NEW_ACCOUNT)}
          onChange={choose}
        />
      )}
      {said && (
        <>
          <InfoBox
            tone="warn"
            icon="alert-circle-outline"
            text={`Você já disse quanto tem em ${said.name}. Se é a mesma conta, use-a: outra contaria o dinheiro duas vezes.`}
          />
          <Button
            label={`Usar ${said.name}`}
            onPress={() => choose(said.id)}
            style={{ marginBottom: sp(10) }}
          />
        </>
      )}
      <Button
        icon="add"
        variant={said || isOpen ? 'secondary' : 'primary'}
        label={`Criar conta ${name} (saldo inicial ${money(opening)})`}
        accessibilityLabel="Criar conta do extrato"
        onPress={create}
      />
    </>
  );
}
