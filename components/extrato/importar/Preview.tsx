/*
 * Lets the person check a statement line by line and then writes it to the chosen account or card.
 * `usePreview` holds the compared lines with their marks and categories; the panels, chips and
 * rows change them through its functions, and the totals follow. Saving hands over the whole list,
 * whatever filter is on, together with a context made at that moment. A failed write leaves the
 * screen as it was, with a message at the save bar, while success gives the batch to `onDone`.
 */
import { useState } from 'react';

import {
  Button,
  Chip,
  ChipBar,
  Row,
  SaveBar,
  Screen,
  ShowMore,
  SkeletonList,
  T,
  usePaged,
} from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { noteFault } from '@/lib/data/faults';
import { originOf } from '@/lib/extrato/accountOf';
import type { PreviewLine } from '@/lib/extrato/conciliacao/records';
import { bankName } from '@/lib/extrato/leitura/banks';
import { importedText, PREVIEW_FILTERS, unseenText } from '@/lib/extrato/previewList';
import type { ImportBatch } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { counted } from '@/lib/format/words';
import { useToast } from '@/lib/toast/useToast';

import { UnreadPanel } from '../UnreadPanel';

import { CategorySheet } from './CategorySheet';
import { LineRow } from './LineRow';
import { NotedPanel } from './NotedPanel';
import { PayoutsPanel } from './PayoutsPanel';
import { PdfPanel } from './PdfPanel';
import { SalesHint } from './SalesHint';
import { SummaryPanel } from './SummaryPanel';
import { usePreview } from './usePreview';
import type { StatementFile } from './useStatementFile';
import type { Target } from './useTarget';
import { Writing } from './Writing';

/**
 * Step in which the filtered lines are shown. It limits the list on screen, not what is totalled
 * or imported.
 */
const PAGE = 60;
/** So many lines take long enough to be written that one wants to see how far it is. */
const LONG = 1000;

type Props = {
  file: StatementFile;
  /**
   * The id can't be null here: StatementImport opens the preview once an account or card is known,
   * and `ctxFor` and the lookup of the name rely on that.
   */
  target: Target & { id: string };
  onColumns: () => void;
  /**
   * Called after the batch was written, and not when writing failed.
   */
  onDone: (batch: ImportBatch) => void;
  onCancel: () => void;
};

/** All lines of a statement as they would be written, to be looked at before they are. */
export function Preview({ file, target, onColumns, onDone, onCancel }: Props) {
  const { name, parsed, salesReport } = file;
  const { ctxFor, commitStatement } = useImport();
  const { show } = useToast();
  // The line whose category is being changed; null closes the sheet.
  const [correcting, setCorrecting] = useState<PreviewLine | null>(null);
  const [error, setError] = useState('');
  const [writing, run] = useBusy();

  const { id, isInvoice, scope } = target;
  // A function instead of a value, because it is called twice: when the lines are compared and
  // again when they are written, so the second call works with the data of that moment. An invoice
  // passes its card as third argument and no account, and adds the due date, which is undefined
  // without a PDF.
  const contextOf = () =>
    isInvoice ? { ...ctxFor(null, scope, id), due: parsed.pdf?.due } : ctxFor(id, scope);
  // Account and scope together form the key of the comparison. A change of either builds the lines
  // anew and drops marks and categories set by hand; leaving one out of the key would keep lines
  // compared for the wrong place.
  const preview = usePreview(parsed.rows, `${id} ${scope}`, contextOf);
  // While `ready` is false, `lines` may still belong to the previous account or scope. The save
  // bar shows itself as saving for that time, so that those lines aren't written to the new one.
  const { lines, ready, filter, totals } = preview;
  const { shown, rest } = usePaged(preview.shown, PAGE, filter);
  const bank = bankName(parsed.bank);
  // Options are pairs of id and label; the label goes into the subtitle and the texts about unseen
  // entries.
  const place = target.options.find(([option]) => option === id)?.[1] ?? '';

  // `run` sets `writing` while the import is under way, which keeps the save bar in its saving
  // state. Above 1000 marked entries the progress bar joins it: 1000 show none, 1001 do.
  const commit = () =>
    run(async () => {
      setError('');
      try {
        // All lines go in, the unmarked ones too, since each carries its own `include`. `learned`
        // adds those that are marked and had their category corrected by hand.
        const batch = await commitStatement(lines, contextOf(), {
          source: originOf(parsed),
          fileName: name,
          learned: preview.learned(),
        });
        onDone(batch);
        show(importedText(lines, batch));
      } catch (error) {
        noteFault(error);
        setError('Nada foi importado: o aparelho não conseguiu gravar. Tente de novo.');
      }
    });

  return (
    <Screen
      title="Importar extrato"
      subtitle={`Entra em ${place}. Confira e toque em Importar.`}
      back
      bottomPad={24}
      fab={
        <>
          {writing && totals.count > LONG && <Writing entries={totals.count} />}
          <SaveBar
            label={`Importar ${counted(totals.count, 'lançamento')}`}
            error={error}
            disabled={totals.count === 0}
            saving={writing || !ready}
            onSave={commit}
          />
        </>
      }
      list={{
        data: shown,
        // `i` stays with a line through filtering and correction, whereas its position in the
        // shown list changes with each filter.
        keyOf: ({ i }) => String(i),
        render: (line) => <LineRow line={line} onCheck={preview.check} onCorrect={setCorrecting} />,
        footer: (
          <>
            <ShowMore {...rest} noun="lançamentos" />
            {parsed.table && !parsed.unread?.length && (
              <Button variant="ghost" label="Quais são as colunas?" onPress={onColumns} />
            )}
            <Button variant="ghost" label="Cancelar" onPress={onCancel} />
          </>
        ),
      }}
    >
      <NotedPanel lines={lines} onChange={preview.sayNoted} />
      <PayoutsPanel lines={lines} onChange={preview.sayPayouts} />
      <PdfPanel parsed={parsed} />
      {salesReport && <SalesHint report={salesReport} />}
      <SummaryPanel
        title={bank ? `${name} · ${bank}` : name}
        totals={totals}
        lines={parsed.rows.length}
        more={preview.unseen.map((entry) => unseenText(entry, place))}
        target={target}
      />
      <UnreadPanel lines={parsed.unread} onColumns={parsed.table && onColumns} />
      <ChipBar>
        {PREVIEW_FILTERS.map(([value, label]) => (
          <Chip
            key={value}
            label={label}
            selected={value === filter}
            onPress={() => preview.setFilter(value)}
          />
        ))}
      </ChipBar>
      <Row>
        <Button small variant="ghost" label="Marcar todos" onPress={() => preview.checkAll(true)} />
        <Button small variant="ghost" label="Desmarcar todos" onPress={() => preview.checkAll(false)} />
      </Row>
      {lines.length === 0 && <SkeletonList />}
      {lines.length > 0 && shown.length === 0 && <T tone="muted">Nenhum lançamento aqui.</T>}
      <CategorySheet line={correcting} onSave={preview.correct} onClose={() => setCorrecting(null)} />
    </Screen>
  );
}
