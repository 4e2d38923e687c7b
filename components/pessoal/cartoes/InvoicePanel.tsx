/*
 * Lists what is on one card invoice, with its total, dates and status, and opens the payment form
 * in place. All figures come ready in `invoice`; the one piece of state here is whether the
 * payment form is open. Pressing a line leads to the form of that entry, and `onPaid` is passed
 * straight through to the parent.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { Badge, Button, InSight, ListItem, Nothing, Panel, T } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { monthCaption } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { OTHERS } from '@/lib/pessoal/categories';
import { amountOnInvoice } from '@/lib/pessoal/entries';
import { titleOf } from '@/lib/pessoal/entryList';
import type { CardInvoice } from '@/lib/pessoal/invoices';
import type { FinCard } from '@/lib/pessoal/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { InvoicePayment } from './InvoicePayment';

type Props = {
  card: FinCard;
  /**
   * Worked out from the entries by the parent, so it is read here and not changed.
   */
  invoice: CardInvoice;
  onPaid: () => void;
};

/** What was bought and given back on one invoice, and its payment. */
export function InvoicePanel({ card, invoice, onPaid }: Props) {
  // `total` is the whole invoice and is what the heading shows; `open` is the amount handed to the
  // payment form, and at 0 neither form nor button is drawn.
  const { key, total, close, due, items, status, open } = invoice;
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const money = useMoney();
  // Lasts as long as the panel is mounted. CardView gives the panel a key by month, so another
  // invoice starts with the form shut.
  const [isPaying, setPaying] = useState(false);
  // Looked up by status, so each status needs an entry; one without it would leave the badge with
  // neither label nor color.
  const badge = {
    aberta: { label: 'Aberta', color: c.accentInk },
    fechada: { label: 'Fechada', color: c.warn },
    paga: { label: 'Paga', color: c.green },
  }[status];
  // Amounts go through `amountOnInvoice` instead of being read from the entry, as the list also
  // holds what was given back. An entry without a category is shown under OTHERS.
  return (
    <Panel title={`Fatura de ${monthCaption(key)}`}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: sp(8) }}>
        <View style={{ flex: 1 }}>
          <T size={26} weight="800">
            {money(total)}
          </T>
          <T size={13} tone="muted">{`Fecha ${fmtShort(close)} · vence ${fmtShort(due)}`}</T>
        </View>
        <Badge {...badge} />
      </View>
      {items.map((entry, place) => (
        <ListItem
          key={entry.id}
          title={titleOf(entry)}
          subtitle={`${fmtShort(entry.date)} · ${entry.category || OTHERS}`}
          right={money(amountOnInvoice(entry))}
          wrap
          last={place === items.length - 1}
          onPress={() => push({ pathname: '/pessoal/lancamento/[id]', params: { id: entry.id } })}
        />
      ))}
      {items.length === 0 && <Nothing>Nenhuma compra nesta fatura.</Nothing>}
      {open === 0 ? null : isPaying ? (
        <InSight>
          <InvoicePayment
            card={card}
            month={key}
            open={open}
            onPaid={onPaid}
            onClose={() => setPaying(false)}
          />
        </InSight>
      ) : (
        <Button
          icon="checkmark"
          label="Pagar fatura"
          onPress={() => setPaying(true)}
          style={{ marginVertical: sp(10) }}
        />
      )}
    </Panel>
  );
}
