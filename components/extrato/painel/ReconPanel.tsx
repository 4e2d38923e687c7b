/*
 * Tells how far the imported entries are explained, with two summaries that serve different ends.
 * `month` feeds the headline and the bar, `overall` the total and the button to the pending
 * entries. From the batches it draws only the date and file name of the latest import still in
 * force.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Panel, ProgressBar, T } from '@/components/ui';
import type { ReconSummary } from '@/lib/extrato/conciliacao/words/reconStatus';
import type { ImportBatch } from '@/lib/extrato/records';
import { fmtBR, iso } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { month: ReconSummary; overall: ReconSummary; batches: readonly ImportBatch[] };

/** How many imported entries are explained. */
export function ReconPanel({ month, overall, batches }: Props) {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  // The bar is drawn only when `total` is above 0, since its value is a division: 3 of 4 gives
  // 0.75, but 0 of 0 would give NaN.
  const { total, reconciled, pending } = month;
  const counts = `${counted(reconciled, 'lançamento conciliado', 'lançamentos conciliados')}, ${counted(pending, 'pendente')}`;
  // The batches need not be sorted: the walk keeps the one with the greatest `createdAt`, and of
  // two equal ones the earlier in the list. Undone batches are dropped first, so after an undo the
  // import before it is named. An empty list gives null, and the line is left out.
  const last = batches
    .filter(({ undone }) => !undone)
    .reduce<ImportBatch | null>(
      (newest, one) => (newest && newest.createdAt >= one.createdAt ? newest : one),
      null,
    );
  // The button goes by `overall`, so it also appears in a month with nothing pending when older
  // entries still wait.
  return (
    <Panel title="Conciliação">
      <T weight="700" accessibilityLabel={`${counts} neste mês`}>
        {counts}
      </T>
      <T size={13} tone="muted">{`neste mês · ${counted(overall.total, 'importado')} no total`}</T>
      {total > 0 && (
        <View style={{ marginTop: sp(10) }}>
          <ProgressBar value={reconciled / total} color={c.green} label="Conciliados neste mês" />
        </View>
      )}
      {last && (
        <T size={13} tone="muted" style={{ marginTop: sp(10) }}>
          {`Última importação: ${last.fileName ?? ''} · ${fmtBR(iso(new Date(last.createdAt)))}`}
        </T>
      )}
      {overall.pending > 0 && (
        <Button
          small
          variant="secondary"
          label="Revisar pendentes"
          onPress={() => push('/extrato/pendentes')}
          style={{ marginTop: sp(12), alignSelf: 'flex-start' }}
        />
      )}
    </Panel>
  );
}
