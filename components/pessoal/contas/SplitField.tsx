/*
 * Takes the names of those who share a bill and previews the equal parts. It keeps no state of its
 * own: amount and names are read from the bill form at each render, so the preview follows both
 * fields.
 */
import { Field, T } from '@/components/ui';
import { parseMoney } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { namesIn, splitEqual } from '@/lib/pessoal/contas/split';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { BillFormState } from './useBillForm';

/** Who shares the bill, and what each of them pays. */
export function SplitField({ form, field }: Pick<BillFormState, 'form' | 'field'>) {
  const { sp } = useTheme();
  const money = useMoney();
  // An amount that can't be read counts as 0, so the preview still renders while the field is
  // incomplete.
  const { mine, shares } = splitEqual(parseMoney(form.amount) ?? 0, namesIn(form.splitNames));
  // The user's own part comes last, as "você".
  const parts = [...shares, { name: 'você', share: mine }].map(
    ({ name, share }) => `${name} ${money(share)}`,
  );
  return (
    <>
      <Field
        {...field('splitNames')}
        label="Dividir com (opcional)"
        placeholder="Nomes separados por vírgula. Ex.: Lia, Rui"
        maxLength={200}
      />
      {shares.length > 0 && (
        <T size={13} tone="muted" style={{ marginTop: sp(-6), marginBottom: sp(14) }}>
          {`Partes iguais: ${parts.join(' · ')}. Ao pagar, cada parte vira um "a receber".`}
        </T>
      )}
    </>
  );
}
