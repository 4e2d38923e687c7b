/*
 * Compares an account's balance after an import with the one that the statement ends with, and
 * says so in a sentence. Without such a comparison it checks instead whether older entries have
 * shifted a balance stated earlier. Where something is off, a button corrects the opening balance.
 * It shows nothing when the account is not found or neither check has a result.
 */
import { Button, T } from '@/components/ui';
import { closingBalance, keptSinceSetUp } from '@/lib/extrato/openingToBe';
import type { ClosingBalance, ImportBatch } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { accounts as accountStore } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

export interface Imported {
  batch: ImportBatch;
  closing?: ClosingBalance;
  isPdf: boolean;
}

/**
 * Whether the account has come to the balance that the statement ends with, or has kept its own; if not, a way to get
 * there.
 */
export function OpeningBalance({ batch, closing, isPdf }: Imported) {
  const { accounts, txs, adjustOpening } = useImport();
  const { update } = accountStore.use();
  const { show } = useToast();
  const { sp } = useTheme();
  const money = useMoney();
  const account = accounts.find(({ id }) => id === batch.accountId);
  if (!account) return null;
  const end = closing && closingBalance(account, txs, closing);
  // Looked up only when there is no closing balance to compare, so `end` and `kept` are never both
  // set.
  const kept = end ? undefined : keptSinceSetUp(account, txs, batch);
  if (!end && !kept) return null;
  // The limit lies just above 0.01, so that a difference of one cent passes despite rounding in
  // floating point: 100.00 and 100.01 agree, 100.02 does not. Without `end` this is false and the
  // button is shown.
  const isRight = !!end && Math.abs(end.opening - account.opening) <= 0.011;

  const { knownOn } = account;
  // The most specific reason wins: first a typed entry that explains the gap, then a statement
  // ending before the balance was known, then the general one. If it ends on the 10th and the
  // balance is known on the 15th, entries up to the 15th are said to be missing.
  const why = end?.typed
    ? `a diferença é ${end.typed.description}, digitado em ${fmtShort(end.typed.date)}: veja se foi nesta conta`
    : knownOn && closing?.end && closing.end < knownOn
      ? `faltam lançamentos até ${fmtShort(knownOn)}, ou o saldo inicial é outro`
      : 'há lançamentos antigos ou o saldo inicial é outro';
  const file = isPdf ? 'PDF' : 'extrato';
  const now = end && `Saldo de ${account.name} no app: ${money(end.inApp)}`;
  const text = !now
    ? `Há lançamentos de antes de ${account.name} entrar no app: eles mudaram o saldo de hoje.`
    : isRight
      ? `${now} — igual ao do ${file}.`
      : `${now}. No ${file}: ${money(closing!.balance)} (${why}).`;
  return (
    <>
      <T style={{ marginBottom: sp(12) }}>{text}</T>
      {!isRight && (
        <Button
          variant="secondary"
          label={isPdf ? 'Ajustar saldo inicial para bater com o PDF' : 'Ajustar saldo inicial'}
          onPress={() => {
            // `kept` brings its own date, so both fields change together. In the other branch
            // `end` is set, which it can't be without `closing`; that is what the `!` relies on.
            if (kept) update(account.id, { opening: kept.opening, knownOn: kept.knownOn });
            else adjustOpening(batch, account, closing!);
            show('Saldo ajustado.');
          }}
          style={{ marginBottom: sp(12) }}
        />
      )}
    </>
  );
}
