/*
 * Takes the access key of an electronic receipt, by scan or by hand, and links to the tax office's
 * page. The scan itself is started by the form state, which fills in the key and the address and
 * remembers the code read last. The button for the page appears only when `isTaxOffice` accepts
 * the address.
 */
import { Button, Field, Panel, T } from '@/components/ui';
import { digits } from '@/lib/format/search';
import { fmtKey, isTaxOffice, KEY_DIGITS, parseNfce } from '@/lib/negocio/nfce';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { openOutside } from '@/native/links';

import type { ExpenseFormState } from './useExpenseForm';

/** The electronic receipt (NFC-e) of an expense. */
export function InvoicePanel({ state: { form, field, scanned, scan } }: { state: ExpenseFormState }) {
  // The form keeps the key as bare digits, cut to KEY_DIGITS, while the field shows it through
  // `fmtKey`. For this, `value` must come after the spread of `field`, or the unformatted key
  // would be shown.
  const { sp } = useTheme();
  return (
    <Panel title="Nota fiscal (NFC-e)">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Leia o QR code da nota para guardar a chave de acesso e abrir a consulta na SEFAZ.
      </T>
      <Button
        variant="secondary"
        icon="qr-code-outline"
        label="Escanear QR da nota"
        onPress={scan}
        style={{ marginBottom: sp(14) }}
      />
      {scanned && (
        <T size={14} weight="600" tone={form.nfeKey ? 'green' : 'warn'} style={{ marginBottom: sp(14) }}>
          {parseNfce(scanned).key ? 'QR lido com sucesso.' : 'QR lido, mas sem chave de acesso.'}
        </T>
      )}
      <Field
        {...field('nfeKey', (typed) => digits(typed).slice(0, KEY_DIGITS))}
        value={fmtKey(form.nfeKey)}
        label="Chave de acesso (44 dígitos)"
        placeholder="Opcional"
        keyboardType="number-pad"
        selectTextOnFocus={false}
      />
      {isTaxOffice(form.nfeUrl) && (
        <Button
          variant="ghost"
          icon="open-outline"
          label="Abrir consulta na SEFAZ"
          onPress={() => void openOutside(form.nfeUrl)}
        />
      )}
    </Panel>
  );
}
