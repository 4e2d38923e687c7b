/*
 * Lists the card invoices that useInvoicesDue finds within the horizon, with no cut, so the count
 * in the title equals the rows. The rows open the cards page.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useInvoicesDue } from '@/lib/pessoal/useMoneyDue';

/** The card invoices of the next days, and those that are late; nothing without any. */
export function InvoicesDueCard({ horizon }: { horizon: number }) {
  const { push } = useRouter();
  // Compared directly with each due date, so both must have the same sortable form. An invoice due
  // on this very day counts as due today, not as late, and keeps the warn tone.
  const today = useToday();
  const money = useMoney();
  const invoices = useInvoicesDue(horizon);
  if (invoices.length === 0) return null;
  return (
    <Panel title={`Faturas a pagar (${invoices.length})`}>
      {invoices.map(({ card, key, due, open }) => (
        <ListItem
          key={card.id + key}
          icon="card-outline"
          title={`Fatura ${card.name}`}
          subtitle={`${due < today ? 'Atrasada' : due === today ? 'Vence hoje' : 'Vence'} · ${fmtShort(due, today)}`}
          right={money(open)}
          rightTone={due < today ? 'danger' : 'warn'}
          onPress={() => push('/cartoes')}
        />
      ))}
    </Panel>
  );
}
