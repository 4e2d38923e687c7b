/*
 * Asks where a file goes that was read but has no account or card yet: an invoice gets the card
 * panel, the rest the panel for a new account. A choice made there lands in `target`, from which
 * StatementImport takes the id that opens the preview.
 */
import { Button } from '@/components/ui';
import type { ParsedStatement } from '@/lib/extrato/records';

import { InvoicePanel } from './InvoicePanel';
import { NewAccountPanel } from './NewAccountPanel';
import { PdfPanel } from './PdfPanel';
import type { Target } from './useTarget';

type Props = { parsed: ParsedStatement; target: Target; onCancel: () => void };

/** A file that waits for its account or card. */
export const PdfTarget = ({ parsed, target, onCancel }: Props) => (
  <>
    <PdfPanel parsed={parsed} />
    {target.isInvoice ? (
      <InvoicePanel bank={parsed.bank} due={parsed.pdf?.due} target={target} />
    ) : (
      <NewAccountPanel parsed={parsed} target={target} />
    )}
    <Button variant="ghost" label="Cancelar" onPress={onCancel} />
  </>
);
