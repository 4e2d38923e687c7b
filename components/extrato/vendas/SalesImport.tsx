/*
 * Leads a sales report from the choice of a file to the written sales, one view at a time.
 * `useSalesReport` holds the report, the column choice, the error and the reading flag, and these
 * pick the view: reading, preview, columns or the start with its buttons. The finished batch is
 * kept here, so that it can be shown and undone after the report is gone. A file received from
 * outside takes the same way in through `receive`.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';

import { Button, InfoBox, Panel, Row, Screen, T } from '@/components/ui';
import type { PickedFile } from '@/lib/extrato/files';
import type { ImportBatch } from '@/lib/extrato/records';
import { PROVIDERS } from '@/lib/extrato/vendas/providers';
import { SALES_FIELDS } from '@/lib/extrato/vendas/salesPreview';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ColumnsPanel } from '../ColumnsPanel';
import { ErrorBox } from '../ErrorBox';
import { Reading } from '../Reading';
import { useUndo } from '../useUndo';

import { SalesPreview } from './SalesPreview';
import { useSalesReport } from './useSalesReport';

/**
 * Shared by the reading view and the main one, so the title bar stays the same when one replaces
 * the other.
 */
const HEADER = {
  title: 'Vendas da maquininha',
  subtitle: 'Relatório de vendas em CSV ou Excel',
  back: true,
} as const;

/** One report of a card machine on its way in: chosen, understood, looked at, written. */
export function SalesImport({ received }: { received: PickedFile | null }) {
  const { push } = useRouter();
  const { report, choice, error, reading, ...sales } = useSalesReport();
  // Kept apart from the hook's state: the preview that delivers the batch disappears as soon as
  // the report is closed.
  const [done, setDone] = useState<ImportBatch | null>(null);

  // The event function sees the latest `receive` without being a dependency. If `receive` itself
  // were listed, a new function from a later render could read the same file again.
  const receive = useEffectEvent(sales.receive);
  // Runs on mount and when another file is handed in; null means that the person picks one here.
  useEffect(() => {
    if (received) void receive(received);
  }, [received]);

  // Asked first, so that no older report or button can be used while a file is being read.
  if (reading) {
    return (
      <Screen {...HEADER}>
        <Reading text="Lendo o relatório…" />
      </Screen>
    );
  }
  // A report without a column choice is ready to be looked at. `askColumns` leads from here to the
  // column view below, and `leaveColumns` and `applyColumns` are the ways out of it.
  if (report && !choice) {
    return (
      <SalesPreview
        report={report}
        onProvider={sales.chooseProvider}
        onColumns={sales.askColumns}
        onDone={(batch) => {
          setDone(batch);
          sales.onDone();
        }}
        onCancel={sales.close}
      />
    );
  }
  // The panel for the finished import gives way while a new report is open. `done` is not cleared
  // by that, so it comes back if the new report is cancelled.
  return (
    <Screen {...HEADER} bottomPad={24}>
      <ErrorBox text={error} />
      {done && !report && <SalesDone batch={done} onUndone={() => setDone(null)} />}
      {report && choice ? (
        <ColumnsPanel
          name={report.name}
          parsed={report.parsed}
          fields={SALES_FIELDS}
          choice={choice}
          onChange={sales.setChoice}
          onApply={sales.applyColumns}
          onCancel={sales.leaveColumns}
        />
      ) : (
        <>
          <Button
            icon="document-attach-outline"
            label="Escolher relatório de vendas"
            onPress={() => void sales.pick()}
            style={{ marginBottom: 12 }}
          />
          <Button
            variant="ghost"
            icon="help-circle-outline"
            label="Como baixar o relatório"
            onPress={() => push('/extrato/guia')}
            style={{ marginBottom: 16 }}
          />
          <InfoBox icon="card-outline" text={WORKS_WITH} />
        </>
      )}
    </Screen>
  );
}

/**
 * Built once when the module loads, from the list of providers, so a provider added there is named
 * here too.
 */
const WORKS_WITH = `Funciona com ${PROVIDERS.map(({ name }) => name).join(', ')} e outras: o Velmora lê bruto, taxa, líquido, forma de pagamento e data do repasse.`;

/**
 * Sums up a finished import and offers to take it back. Going to the panel uses `replace`, so the
 * back button does not return to this summary.
 */
function SalesDone({ batch, onUndone }: { batch: ImportBatch; onUndone: () => void }) {
  const { replace } = useRouter();
  const { sp } = useTheme();
  // `undo` calls `onUndone` only on success, which clears the batch above. After a failure this
  // panel stays and the person can try again.
  const undo = useUndo();
  // Left empty at 0, so that the sentence closes up: 12 sales with 3 linked payouts and no visits
  // read "12 vendas gravadas; 3 repasses ligados ao extrato."
  const linked =
    batch.matched > 0 ? `; ${counted(batch.matched, 'repasse ligado', 'repasses ligados')} ao extrato` : '';
  // The batch has no count of its own for visits here; they are counted from its `reverts`, one
  // for each entry whose store is 'appt'.
  const visits = batch.reverts.filter(({ store }) => store === 'appt').length;
  const received = visits > 0 ? `; ${counted(visits, 'atendimento recebido', 'atendimentos recebidos')}` : '';
  return (
    <Panel title="Vendas importadas">
      <T style={{ marginBottom: sp(12) }}>
        {`${counted(batch.count, 'venda gravada', 'vendas gravadas')}${linked}${received}. Taxas lançadas como despesa do negócio.`}
      </T>
      <Row>
        <Button small variant="secondary" label="Ver painel" onPress={() => replace('/extrato')} />
        <Button
          small
          variant="secondary"
          icon="arrow-undo-outline"
          label="Desfazer"
          onPress={() => undo(batch, onUndone)}
        />
      </Row>
    </Panel>
  );
}
