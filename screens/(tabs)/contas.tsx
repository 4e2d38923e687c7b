/*
 * Shows the bills still to pay with their totals, a form above them for a new or edited bill, and
 * a sheet for paying one. The figures are derived at each render from one list and today's date.
 * The sheet has two sources: the bill whose pay button was pressed, and a bill id in the route's
 * parameters. Closing it has to clear both.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';

import { BillPanel } from '@/components/pessoal/contas/BillPanel';
import { BillRow } from '@/components/pessoal/contas/BillRow';
import { PaidBills } from '@/components/pessoal/contas/PaidBills';
import { PaymentSheet } from '@/components/pessoal/contas/PaymentSheet';
import { useTopForm } from '@/components/pessoal/useTopForm';
import { Button, EmptyState, Panel, Screen, SkeletonList, T } from '@/components/ui';
import { isAnnounced } from '@/lib/agenda/lembretes/plans';
import { ON_PHONE } from '@/lib/agenda/noticeHours';
import { notificationsSupported } from '@/lib/agenda/notifications';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { billsToPay, monthlyCommitted } from '@/lib/pessoal/bills';
import type { FinBill } from '@/lib/pessoal/records';
import { bills } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the household and the business have to pay. */
export default function Contas() {
  const { items, ready } = bills.use();
  const { sp } = useTheme();
  const money = useMoney();
  const today = useToday();
  // open holds the id of the bill in the form, or "nova" for one that is made. The scroller has to
  // reach Screen, so the hook is called here and not in the form.
  const { scroller, open, setOpen, edit, close } = useTopForm();
  /** As it was when "Pagar" was pressed: once its due date has moved on, there is nothing left to pay. */
  const [paying, setPaying] = useState<FinBill | null>(null);
  /** The bill of the notice that led here. */
  const { pagar } = useLocalSearchParams<{ pagar?: string }>();
  const { setParams } = useRouter();

  // The list and the count of late bills come from this one call, but monthlyCommitted in the
  // subtitle is given all items, not just the open ones.
  const { open: active, late, ofMonth } = billsToPay(items, today);
  // Looked up among all items, so the form stays on a bill that has left the open list. If the
  // bill itself is gone, nothing is found and the button for a new one returns.
  const edited = items.find(({ id }) => id === open);

  // This return has to stay below the hooks, which React needs in the same order at each render.
  // Without it, a list not yet read could pass for one without bills.
  if (!ready) {
    return (
      <Screen title="Contas a pagar" subtitle=" ">
        <SkeletonList />
      </Screen>
    );
  }
  return (
    <Screen
      title="Contas a pagar"
      subtitle={`${money(ofMonth)} neste mês · ${money(monthlyCommitted(items))}/mês fixo`}
      bottomPad={32}
      scroller={scroller}
    >
      {late > 0 && (
        <T weight="600" tone="danger" style={{ marginBottom: sp(14) }}>
          {counted(late, 'conta atrasada', 'contas atrasadas')}
        </T>
      )}
      {open === 'nova' || edited ? (
        <BillPanel key={open} bill={edited} onClose={close} />
      ) : (
        <Button
          icon="add"
          label="Nova conta a pagar"
          onPress={() => setOpen('nova')}
          style={{ marginBottom: sp(14) }}
        />
      )}
      <Panel title={`Próximas (${active.length})`}>
        {active.map((bill, place) => (
          <BillRow
            key={bill.id}
            bill={bill}
            today={today}
            last={place === active.length - 1}
            onPay={() => setPaying(bill)}
            onEdit={() => edit(bill.id)}
          />
        ))}
        {active.length === 0 && (
          <EmptyState
            inPanel
            icon="calendar-outline"
            title="Nenhuma conta cadastrada"
            text="Aluguel, luz, internet, escola… cadastre uma vez e o app avisa todo mês antes de vencer."
          />
        )}
      </Panel>
      <PaidBills list={items} />
      <T size={13} tone="muted">
        {`Aviso por notificação no dia configurado (às 9h) ${notificationsSupported ? 'no celular e no navegador com notificações ativas' : ON_PHONE}.`}
      </T>
      <PaymentSheet
        bill={
          active.find(({ id, nextDue }) => id === paying?.id && nextDue === paying.nextDue) ??
          active.find((bill) => bill.id === pagar && isAnnounced(bill, today))
        }
        onClose={() => {
          // A bill pressed while due on the 5th matches only as long as it is still due on the
          // 5th. When nothing matches, the id in the route is tried, so with that id left in place
          // the sheet would stay open after closing.
          setPaying(null);
          if (pagar) setParams({ pagar: undefined });
        }}
      />
    </Screen>
  );
}
