import { useState } from 'react';

import { unhurried } from '@/lib/data/inSteps';
import { isZip } from '@/lib/extrato/bytes';
import type { ColumnChoice } from '@/lib/extrato/columnChoice';
import { pickFile, type PickedFile } from '@/lib/extrato/files';
import { fetched } from '@/lib/extrato/leitura/fetched';
import type { ParsedSales } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { parseSalesFile, salesFrom } from '@/lib/extrato/vendas/parseSalesFile';
import { providerName } from '@/lib/extrato/vendas/providers';
import { firstSalesChoice, salesMappingOf } from '@/lib/extrato/vendas/salesPreview';
import { loadZip } from '@/lib/format/zip';

import { useReading } from '../useReading';

export interface SalesReport {
  name: string;
  parsed: ParsedSales;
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
    setReport({ name: picked.name, parsed });
    setChoice(parsed.needsMapping ? firstSalesChoice(parsed) : null);
  };
  const { error, setError, reading, read } = useReading(understand, UNREADABLE);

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
    /** Reads the report anew, with the columns that were pointed out, and remembers them for the next one. */
    applyColumns: () => {
      if (!report || !choice) return;
      const mapping = salesMappingOf(choice);
      if (!mapping) return setError(INCOMPLETE);
      const { table, provider } = report.parsed;
      const parsed = salesFrom(table, mapping, provider);
      if (parsed.rows.length === 0) return setError(NO_SALES);
      if (parsed.signature && mapping.header >= 0) {
        savePreset('vendas', parsed.signature, mapping, providerName(provider));
      }
      setError('');
      setReport({ ...report, parsed });
      setChoice(null);
    },
    close: () => {
      setReport(null);
      setChoice(null);
      setError('');
    },
  };
}

const UNREADABLE =
  'Não consegui ler este relatório. Exporte as vendas em CSV ou XLSX no painel da maquininha.';
const INCOMPLETE = 'Escolha ao menos a data e o valor bruto (ou líquido).';
const NO_SALES = 'Nenhuma venda encontrada com essas colunas.';
