/*
 * Shows a card's limit and its invoices, one invoice at a time. The invoices are worked out from
 * the card, the entries in the store and today's date, and `shownInvoice` picks one from them and
 * the user's choice. The only state kept here is that choice, so a new entry or payment changes
 * the figures without further steps. Paying and listing are left to InvoicePanel, and editing the
 * card to the parent.
 */
import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { Button, ChipBar, Choices, Panel, ProgressBar, T } from '@/components/ui';
import { monthCaption, type Month } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { shownInvoice } from '@/lib/pessoal/cartoes/shownInvoice';
import { cardInvoices, cardUsage } from '@/lib/pessoal/invoices';
import type { FinCard } from '@/lib/pessoal/records';
import { txs } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { InvoicePanel } from './InvoicePanel';

/** One card: what is left of its limit, and its invoices. */
export function CardView({ card, onEdit }: { card: FinCard; onEdit: () => void }) {
  const { push } = useRouter();
  const { items } = txs.use();
  const today = useToday();
  // Null means that the user has not picked a month, and `shownInvoice` decides alone.
  const [chosen, choose] = useState<Month | null>(null);
  // Recomputed only when the card, the entries or the day change, not when another month is
  // chosen.
  const invoices = useMemo(() => cardInvoices(card, items, today), [card, items, today]);
  const shown = shownInvoice(invoices, chosen);
  // The key on InvoicePanel makes React build it anew for each month, so a payment form left open
  // on one invoice does not carry over to the next. `onPaid` pins the month just paid; otherwise
  // the view could move on to another invoice as soon as this one no longer counts as unpaid.
  return (
    <>
      <Panel title={card.name} action="Editar" onAction={onEdit}>
        <CardLimit card={card} />
      </Panel>
      <ChipBar>
        <Choices
          options={invoices.map(({ key }) => [key, monthCaption(key)])}
          value={shown?.key ?? null}
          // Pressed again, the chip leads back to the first invoice to pay.
          onChange={(key) => choose(key === chosen ? null : key)}
        />
      </ChipBar>
      {shown && <InvoicePanel key={shown.key} card={card} invoice={shown} onPaid={() => choose(shown.key)} />}
      <Button
        variant="secondary"
        icon="add"
        label="Nova compra no cartão"
        onPress={() =>
          push({
            pathname: '/pessoal/lancamento/[id]',
            params: { id: 'novo', tipo: 'despesa', cartao: card.id },
          })
        }
      />
    </>
  );
}

function CardLimit({ card }: { card: FinCard }) {
  const { items } = txs.use();
  const { c, sp } = useTheme();
  const money = useMoney();
  const { used, available } = useMemo(() => cardUsage(card, items), [card, items]);
  // Null for a limit of zero, which would otherwise be a division by zero; the bar is then left
  // out. With 1,900 used of 2,000 the part is 0.95, above 0.9, so the bar turns to the danger
  // color, while exactly 0.9 does not.
  const part = card.creditLimit > 0 ? used / card.creditLimit : null;
  return (
    <View style={{ gap: sp(8), paddingVertical: sp(6) }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 }}>
        <T size={15} weight="700">{`Usado ${money(used)}`}</T>
        <T size={14} tone="muted">{`Disponível ${money(available)}`}</T>
      </View>
      {part !== null && (
        <ProgressBar value={part} color={part > 0.9 ? c.danger : c.accentInk} label="Limite usado" />
      )}
      <T size={13} tone="muted">{`Fecha dia ${card.closingDay} · vence dia ${card.dueDay}`}</T>
    </View>
  );
}
