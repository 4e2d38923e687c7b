/*
 * Shows the sales of a parsed report as a paged, checkable list and writes the chosen ones on
 * request. The parsed rows, the stored records and the person's marks go into salesLines, and the
 * lines that come out feed the list, the button's count and the totals. A press on a row changes
 * only the marks, from which the lines are then worked out anew. The same selection that the
 * totals are made from is what gets committed.
 */
import { useCallback, useMemo, useState } from 'react';

import { Button, SaveBar, Screen, ShowMore, usePaged } from '@/components/ui';
import { packages } from '@/lib/clientes/pacotes/stores';
import { noteFault } from '@/lib/data/faults';
import { useData } from '@/lib/data/records/DataProvider';
import type { ImportBatch } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { bringsSales, broughtBy, salesLines, type SalesLine } from '@/lib/extrato/vendas/salesPreview';
import { salesTotals } from '@/lib/extrato/vendas/salesTotals';
import { counted } from '@/lib/format/words';
import { sales } from '@/lib/loja/stores';
import { useToast } from '@/lib/toast/useToast';

import { UnreadPanel } from '../UnreadPanel';

import { SalesLineRow } from './SalesLineRow';
import { SalesSummaryPanel } from './SalesSummaryPanel';
import type { SalesReport } from './useSalesReport';

const PAGE = 60;

type Props = {
  report: SalesReport;
  onProvider: (provider: string) => void;
  onColumns: () => void;
  onDone: (batch: ImportBatch) => void;
  onCancel: () => void;
};

/** All sales of a report as they would be written, to be looked at before they are. */
export function SalesPreview({ report, onProvider, onColumns, onDone, onCancel }: Props) {
  const { cardSales, txs, commitSales } = useImport();
  const { items: typed } = sales.use();
  const { items: sold } = packages.use();
  const { appointments } = useData();
  const { show } = useToast();
  // Undefined until the person touches the switch. Until then the setting follows from the lines,
  // so "not chosen" has to stay distinct from false.
  const [chosen, setAsSales] = useState<boolean>();
  // Holds only the rows that were pressed, by line key. A row nobody touched is absent rather than
  // false, which leaves its state to salesLines.
  const [marks, setMarks] = useState<ReadonlyMap<string, boolean>>(new Map());
  const [error, setError] = useState('');

  const { name, parsed } = report;
  // asSales goes in as chosen, not as the settled value below: that one is derived from these
  // lines, and feeding it back would be circular.
  const lines = useMemo(
    () =>
      salesLines(parsed.rows, {
        cardSales,
        provider: parsed.provider,
        sales: typed,
        appointments,
        packages: sold,
        txs,
        asSales: chosen,
        marks,
      }),
    [parsed, cardSales, typed, appointments, sold, txs, chosen, marks],
  );
  // An explicit false wins over what the lines suggest, because ?? passes over only null and
  // undefined; || would turn the switch back on.
  const asSales = chosen ?? bringsSales(lines);
  // Counts over all lines, not just the page on show, so the button also speaks for rows further
  // down. At 0 it is disabled.
  const marked = lines.filter(({ include }) => include).length;
  const brought = useMemo(() => broughtBy(lines, asSales), [lines, asSales]);
  const totals = useMemo(() => salesTotals(brought), [brought]);
  const { shown, rest } = usePaged(lines, PAGE, name);
  // Stores the opposite of what the row showed. The Map is copied because changing it in place
  // would keep its identity, and neither a redraw nor the memo over marks would follow. The
  // functional update needs no dependencies, so check stays the same function and the memoised
  // rows are not redrawn for it.
  const check = useCallback(
    ({ key, include }: SalesLine) => setMarks((before) => new Map(before).set(key, !include)),
    [],
  );

  // The old message goes first, so a second try does not start under it. If commitSales rejects,
  // neither onDone nor the toast runs, and marks and switch stay as they were for another press.
  const commit = async () => {
    setError('');
    try {
      const batch = await commitSales(brought, { provider: parsed.provider, fileName: name, asSales });
      onDone(batch);
      show(`${counted(batch.count, 'venda importada', 'vendas importadas')}.`);
    } catch (error) {
      noteFault(error);
      setError('Nada foi importado: o aparelho não conseguiu gravar. Tente de novo.');
    }
  };

  return (
    <Screen
      title="Vendas da maquininha"
      subtitle="Confira e toque em Importar"
      back
      bottomPad={24}
      fab={
        <SaveBar
          label={`Importar ${counted(marked, 'venda')}`}
          error={error}
          disabled={marked === 0}
          onSave={commit}
        />
      }
      list={{
        data: shown,
        keyOf: ({ key }) => key,
        render: (line) => <SalesLineRow line={line} onCheck={check} />,
        footer: (
          <>
            <ShowMore {...rest} noun="vendas" />
            {!parsed.unread?.length && (
              <Button variant="ghost" label="Quais são as colunas?" onPress={onColumns} />
            )}
            <Button variant="ghost" label="Cancelar" onPress={onCancel} />
          </>
        ),
      }}
    >
      <SalesSummaryPanel
        report={report}
        totals={totals}
        onProvider={(provider) => {
          // What a sale is recognised by depends on the provider, so marks made under the former
          // one might no longer fit the new lines. They are dropped, while the choice made with
          // the switch stays.
          setMarks(new Map());
          onProvider(provider);
        }}
        asSales={asSales}
        onAsSales={setAsSales}
      />
      <UnreadPanel lines={parsed.unread} onColumns={onColumns} />
    </Screen>
  );
}
