/*
 * Leads a statement from its choice to the finished import, on one route. `useStatementFile` holds
 * the file and the question about its columns, `useTarget` the account or card and the scope, and
 * what these two say decides which step is drawn. The preview needs a file, settled columns and an
 * id; as long as one is missing, the person is asked for it. After the import the file is cleared
 * and the result stays in `done`, so the start screen returns with the result above it.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { Screen } from '@/components/ui';
import { STATEMENT_FIELDS } from '@/lib/extrato/columnChoice';
import { closingOf } from '@/lib/extrato/openingToBe';
import { progressText } from '@/lib/extrato/pdf/readPdfStatement';
import type { PendingFile } from '@/lib/home/pending';
import { activeWorkspace } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ColumnsPanel } from '../ColumnsPanel';
import { ErrorBox } from '../ErrorBox';
import { Reading } from '../Reading';

import { DonePanel } from './DonePanel';
import { InvoicePanel } from './InvoicePanel';
import { NoAccount } from './NoAccount';
import type { Imported } from './OpeningBalance';
import { PdfTarget } from './PdfTarget';
import { Preview } from './Preview';
import { SalesHint } from './SalesHint';
import { StartPanel } from './StartPanel';
import { useStatementFile } from './useStatementFile';
import { useTarget } from './useTarget';

const HEADER = {
  title: 'Importar extrato',
  subtitle: 'PDF, OFX, CSV ou Excel do app do banco',
  back: true,
} as const;

type Props = {
  /** What another screen or app handed over. */
  received: PendingFile | null;
  /** For the household, not for the business. */
  isPersonal: boolean;
  asksForPdf: boolean;
};

/** One statement on its way in: chosen, understood, looked at, written. */
export function StatementImport({ received, isPersonal, asksForPdf }: Props) {
  const { prefs } = useTheme();
  const statement = useStatementFile();
  const { file, choice, error } = statement;
  // The scope given here is just the first value of a state: once the screen is open, a change of
  // workspace no longer moves it, and the person's own choice stands.
  const target = useTarget(
    file?.parsed,
    isPersonal || activeWorkspace(prefs) === 'pessoal' ? 'pessoal' : 'negocio',
  );
  const [pasted, setPasted] = useState('');
  // Outlives the file it came from, but is hidden while another file is open. Undoing the import
  // clears it.
  const [done, setDone] = useState<Imported | null>(null);

  const pick = () => void statement.pick();
  // `statement.receive` is a new function on each render. As an effect event it stays out of the
  // dependencies, so the effect runs for a new `received` and doesn't read the same file again
  // after every render.
  const receive = useEffectEvent(statement.receive);
  useEffect(() => {
    if (received) void receive(received);
  }, [received]);

  if (statement.reading) {
    return (
      <Screen {...HEADER}>
        <Reading text={statement.progress ? progressText(statement.progress) : 'Lendo o arquivo…'} />
      </Screen>
    );
  }
  const { id, isInvoice, hasAccounts } = target;
  // An open question about columns keeps the preview away even when the account is known, which is
  // also how `askColumns` leads back from there.
  if (file && !choice && id !== null) {
    return (
      <Preview
        file={file}
        target={{ ...target, id }}
        onColumns={statement.askColumns}
        onDone={(batch) => {
          // Taken from the file of this render, before `statement.onDone` clears it; the batch
          // alone lacks the closing balance.
          setDone({ batch, closing: closingOf(file.parsed), isPdf: !!file.parsed.pdf });
          // Ties the account choices to this file. For the next one they no longer decide, but
          // still help to guess between several accounts.
          target.onDone();
          setPasted('');
          statement.onDone();
        }}
        onCancel={statement.close}
      />
    );
  }
  // Without an id or with columns open, the cases are tried in this order: a PDF, or a statement
  // whose columns are settled, asks for its account; next come the column question, an invoice
  // without a card and the plain start; with neither file nor account, `NoAccount` is left.
  return (
    <Screen {...HEADER} bottomPad={24}>
      <ErrorBox text={error} />
      {done && !file && <DonePanel {...done} onUndone={() => setDone(null)} />}
      {file?.salesReport && <SalesHint report={file.salesReport} />}
      {file && (file.parsed.pdf || (!isInvoice && !choice)) ? (
        <PdfTarget parsed={file.parsed} target={target} onCancel={statement.close} />
      ) : hasAccounts || file ? (
        <>
          {file && !choice && <InvoicePanel bank={file.parsed.bank} target={target} />}
          {file && choice && (
            <ColumnsPanel
              name={file.name}
              parsed={file.parsed}
              fields={STATEMENT_FIELDS}
              choice={choice}
              onChange={statement.setChoice}
              onApply={statement.applyColumns}
              onCancel={statement.leaveColumns}
            />
          )}
          <StartPanel
            target={target}
            pickLabel={choice ? null : pickLabel(!!file, asksForPdf)}
            onPick={pick}
            pasted={pasted}
            onType={setPasted}
            onPaste={() => void statement.paste(pasted)}
          />
        </>
      ) : (
        <NoAccount onPick={pick} />
      )}
    </Screen>
  );
}

function pickLabel(hasFile: boolean, asksForPdf: boolean): string {
  // An open file comes first: its label is used even where a PDF had been asked for.
  if (hasFile) return 'Escolher outro arquivo';
  return asksForPdf ? 'Escolher o PDF do extrato' : 'Escolher arquivo do extrato';
}
