import { useState } from 'react';

import { unhurried } from '@/lib/data/inSteps';
import { isZip } from '@/lib/extrato/bytes';
import type { ColumnChoice } from '@/lib/extrato/columnChoice';
import { pickFile, type PickedFile } from '@/lib/extrato/files';
import { fetched } from '@/lib/extrato/leitura/fetched';
import type { ColumnMapping, ParsedSales } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { parseSalesFile, salesFrom } from '@/lib/extrato/vendas/parseSalesFile';
import { providerName } from '@/lib/extrato/vendas/providers';
import { firstSalesChoice, salesMappingOf } from '@/lib/extrato/vendas/salesPreview';
import { loadZip } from '@/lib/format/zip';

import { useReading } from '../useReading';

export interface SalesReport {
  name: string;
  parsed: ParsedSales;
  /** Where the person said that it has what, now or with an earlier report. */
  pointedOut?: ColumnMapping;
}

/** The report that is being imported, from its choice until its sales are understood. */
export function useSalesReport() {
  const { presetFor, savePreset } = useImport();
  const [report, setReport] = useState<SalesReport | null>(null);
  /** Null once the columns are known. */
  const [choice, setChoice] = useState<ColumnChoice | null>(null);

  const understand = async (picked: PickedFile) => {
    if (isZip(picked.bytes)) await fetched(loadZip());
    const parsed = await unhurried(parseSalesFile.steps(picked.bytes, picked.name, presetFor('vendas')));
    setReport({ name: picked.name, parsed, pointedOut: presetFor('vendas')(parsed.signature ?? '') });
    setChoice(parsed.needsMapping ? firstSalesChoice(parsed) : null);
  };
  const { error, setError, reading, read } = useReading(understand, UNREADABLE);
  const close = () => {
    setReport(null);
    setChoice(null);
    setError('');
  };

  return {
    report,
    choice,
    setChoice,
    error,
    reading,
    pick: () => read(pickFile),
    /** Reads what the statement import recognised as a report. */
    receive: (file: PickedFile) => read(async () => file),
    /** When the money comes, and by what a sale is known again, hangs on whose machine it was. */
    chooseProvider: (provider: string) => {
      if (!report) return;
      const { table, mapping = null } = report.parsed;
      setReport({ ...report, parsed: salesFrom(table, mapping, provider) });
    },
    askColumns: () => report && setChoice(firstSalesChoice(report.parsed)),
    /** Back to what was read, if anything was. */
    leaveColumns: () => {
      if (report?.parsed.needsMapping) return close();
      setError('');
      setChoice(null);
    },
    /** Reads the report anew, with the columns that were pointed out. */
    applyColumns: () => {
      if (!report || !choice) return;
      const mapping = salesMappingOf(choice);
      if (!mapping) return setError(INCOMPLETE);
      const { table, provider } = report.parsed;
      const parsed = salesFrom(table, mapping, provider);
      if (parsed.rows.length === 0) return setError(NO_SALES);
      setError('');
      setReport({ ...report, parsed, pointedOut: mapping });
      setChoice(null);
    },
    /** It was imported: the columns were right, and hold for the next report. */
    onDone: () => {
      const { parsed, pointedOut } = report ?? {};
      if (pointedOut && pointedOut.header >= 0 && parsed?.signature)
        savePreset('vendas', parsed.signature, pointedOut, providerName(parsed.provider));
      close();
    },
    close,
  };
}

const UNREADABLE =
  'Não consegui ler este relatório. Exporte as vendas em CSV ou XLSX no painel da maquininha.';
const INCOMPLETE = 'Escolha ao menos a data e o valor bruto (ou líquido).';
const NO_SALES = 'Nenhuma venda encontrada com essas colunas.';
