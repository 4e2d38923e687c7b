/*
 * Shows the balance figures of a PDF statement or invoice and tells whether its movements agree
 * with them. Everything comes from `parsed.pdf`, so a file of another format draws nothing, and
 * both the preview and the account step can place the panel without asking first. An account has
 * an opening and a final balance, any other kind just the invoice total.
 */
import { Badge, InfoBox, Panel, Row, T } from '@/components/ui';
import { bankName } from '@/lib/extrato/leitura/banks';
import { aboutPdf, BALANCE_CHECK } from '@/lib/extrato/pdf/about';
import type { ParsedStatement } from '@/lib/extrato/records';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Figure } from '../Figure';

/** What a PDF says about itself, and whether its movements add up. */
export function PdfPanel({ parsed }: { parsed: ParsedStatement }) {
  const money = useMoney();
  const { c, sp } = useTheme();
  const { pdf } = parsed;
  if (!pdf) return null;
  const bank = bankName(parsed.bank);
  // `pdf.checked` becomes text to serve as a key, so a value that is neither true nor false has
  // its own label too. Such a value shares the warning colour with false, but the box with the
  // difference needs exactly false.
  const check = BALANCE_CHECK[`${pdf.checked}`];
  // Zero is a real balance and is formatted as money; null alone becomes the dash.
  const amount = (value: number | null) => (value === null ? '—' : money(value));
  return (
    <Panel title={bank ? `Extrato em PDF · ${bank}` : 'Extrato em PDF'}>
      {aboutPdf(pdf, parsed.rows.length).map((line) => (
        <T key={line} size={14} tone="muted">
          {line}
        </T>
      ))}
      <Row gap={20} style={{ marginVertical: sp(12) }}>
        {pdf.kind === 'conta' && <Figure label="Saldo inicial" value={amount(pdf.opening)} />}
        <Figure
          label={pdf.kind === 'conta' ? 'Saldo final' : 'Total da fatura'}
          value={amount(pdf.balance)}
        />
        <Badge label={check} color={pdf.checked ? c.green : c.warn} />
      </Row>
      {pdf.checked === false && (
        <InfoBox
          tone="warn"
          icon="alert-circle-outline"
          text={`A soma dos lançamentos difere ${money(Math.abs(pdf.diff ?? 0))} do saldo do PDF. Confira a lista antes de importar.`}
        />
      )}
    </Panel>
  );
}
