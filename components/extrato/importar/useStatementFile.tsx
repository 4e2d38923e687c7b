import { useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';

import { firstChoice, mappingOf, type ColumnChoice } from '@/lib/extrato/columnChoice';
import { pickFile, readUri, type PickedFile } from '@/lib/extrato/files';
import { bankName } from '@/lib/extrato/leitura/banks';
import { ImportError } from '@/lib/extrato/leitura/ImportError';
import { remap } from '@/lib/extrato/leitura/readTable';
import type { PdfProgress } from '@/lib/extrato/pdf/readPdf';
import { readStatement } from '@/lib/extrato/readStatement';
import type { ColumnMapping, ParsedStatement } from '@/lib/extrato/records';
import { useImport } from '@/lib/extrato/useImport';
import { guessSalesMapping } from '@/lib/extrato/vendas/salesMapping';
import { setPendingFile, type PendingFile } from '@/lib/home/pending';

import { useReading } from '../useReading';

export interface StatementFile {
  name: string;
  parsed: ParsedStatement;
  /** The file itself, where it looks like the report of a card machine. */
  salesReport: PickedFile | null;
  /** Where the person said that it has what, now or with an earlier file. */
  pointedOut?: ColumnMapping;
}

/** The file that is being imported, from its choice until its lines are understood. */
export function useStatementFile() {
  const { presetFor, savePreset } = useImport();
  const importAsSales = useSalesRoute();
  const [file, setFile] = useState<StatementFile | null>(null);
  /** Null once the columns are known. */
  const [choice, setChoice] = useState<ColumnChoice | null>(null);
  const [progress, setProgress] = useState<PdfProgress | null>(null);
  const follow = useProgress(setProgress);

  const understand = async (picked: PickedFile) => {
    const parsed = await readStatement(picked, presetFor('extrato'), follow).finally(() => setProgress(null));
    // An empty month: there are no columns to ask for.
    if (parsed.rows.length === 0 && !parsed.table) throw new ImportError(parsed.warnings[0] ?? UNREADABLE);
    const sales = guessSalesMapping(parsed.table ?? []);
    if (sales && parsed.needsMapping) {
      importAsSales(picked);
      return;
    }
    const isReport = (sales?.fee ?? sales?.net) !== undefined;
    const pointedOut = presetFor('extrato')(parsed.signature ?? '');
    setFile({ name: picked.name, parsed, salesReport: isReport ? picked : null, pointedOut });
    setChoice(parsed.needsMapping || parsed.rows.length === 0 ? firstChoice(parsed) : null);
  };
  const { error, setError, reading, read } = useReading(understand, UNREADABLE);
  const close = () => {
    setFile(null);
    setChoice(null);
    setError('');
  };

  return {
    file,
    choice,
    setChoice,
    error,
    reading,
    progress,
    pick: () => read(pickFile),
    /** Reads what another screen or app handed over. */
    receive: (pending: PendingFile) =>
      read(
        async () => ('bytes' in pending ? pending : { ...pending, bytes: await readUri(pending.uri) }),
        'Não consegui abrir o arquivo recebido.',
      ),
    paste: (text: string) =>
      read(async () => ({ name: 'texto colado.csv', bytes: new TextEncoder().encode(text) })),
    askColumns: () => file && setChoice(firstChoice(file.parsed)),
    /** Back to what was read, if anything was. */
    leaveColumns: () => {
      if (file?.parsed.needsMapping) return close();
      setError('');
      setChoice(null);
    },
    /** Reads the file anew, with the columns that were pointed out. */
    applyColumns: () => {
      if (!file || !choice) return;
      const mapping = mappingOf(choice);
      if (!mapping) return setError(INCOMPLETE);
      const parsed = remap(file.parsed, mapping, file.parsed.table ?? []);
      if (parsed.rows.length === 0) return setError(NO_LINES);
      setError('');
      setFile({ ...file, parsed, pointedOut: mapping });
      setChoice(null);
    },
    /** It was imported: the columns were right, and hold for the next file. */
    onDone: () => {
      const { name, parsed, pointedOut } = file ?? {};
      if (pointedOut && parsed?.signature)
        savePreset('extrato', parsed.signature, pointedOut, bankName(parsed.bank) ?? name);
      close();
    },
    close,
  };
}

/** Hands a report that came in as a statement to the screen for sales. */
export function useSalesRoute(): (file: PickedFile) => void {
  const { replace } = useRouter();
  return (file) => {
    setPendingFile(file);
    replace('/extrato/vendas');
  };
}

/** Ends the reading once its screen is closed: recognising many pages takes minutes, and a lot of power. */
function useProgress(show: (progress: PdfProgress) => void): (progress: PdfProgress) => void {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  return (progress) => {
    if (!isOpen.current) throw new Error('The screen was closed');
    show(progress);
  };
}

const UNREADABLE = 'Não consegui ler este arquivo. Use OFX, CSV ou XLSX exportado do app do banco.';
const INCOMPLETE = 'Escolha ao menos a coluna da data e a do valor (ou crédito/débito).';
const NO_LINES = 'Nenhuma linha com data e valor nessas colunas. Confira a linha do cabeçalho.';
