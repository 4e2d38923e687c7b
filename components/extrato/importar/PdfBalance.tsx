/*
 * Compares an account's balance with the closing balance printed in a PDF statement. Both the
 * accounts and their entries come from the stores, so the text follows later changes. If they
 * differ, a button saves the opening balance that `closingBalance` worked out.
 */
import { Button, T } from '@/components/ui';
import { closingBalance } from '@/lib/extrato/pdf/closingBalance';
import type { PdfStatementInfo } from '@/lib/extrato/records';
import { useMoney } from '@/lib/format/useMoney';
import { accounts, txs } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = { accountId: string | null | undefined; pdf: PdfStatementInfo };

/** Whether the account has come to the balance that the statement ends with; if not, a way to get there. */
export function PdfBalance({ accountId, pdf }: Props) {
  const { items, save } = accounts.use();
  const { items: entries } = txs.use();
  const { show } = useToast();
  const { sp } = useTheme();
  const money = useMoney();
  const account = items.find(({ id }) => id === accountId);
  // Only null means that the PDF has no balance; zero is a real one and is compared.
  if (!account || pdf.balance === null) return null;
  const { inApp, opening } = closingBalance(account, entries, pdf);
  const now = `Saldo de ${account.name} no app: ${money(inApp)}`;
  // Compares opening balances, not closing ones, and lets a difference of 0.01 pass: 250.00
  // against 250.01 counts as equal, 250.02 does not.
  if (Math.abs(opening - account.opening) <= 0.011) {
    return <T style={{ marginBottom: sp(12) }}>{`${now} — igual ao do PDF.`}</T>;
  }
  return (
    <>
      <T style={{ marginBottom: sp(12) }}>
        {`${now}. No PDF: ${money(pdf.balance)} (há lançamentos antigos ou o saldo inicial é outro).`}
      </T>
      <Button
        variant="secondary"
        label="Ajustar saldo inicial para bater com o PDF"
        onPress={() => {
          // The account is copied whole and just `opening` replaced, so its name and other fields
          // are kept.
          save({ ...account, opening });
          show('Saldo ajustado.');
        }}
        style={{ marginBottom: sp(12) }}
      />
    </>
  );
}
