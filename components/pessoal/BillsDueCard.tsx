/*
 * Lists the bills that useBillsDue finds within the horizon. The card itself only limits, labels
 * and colours them; the rows and the header action open the same page.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { billStatus } from '@/lib/pessoal/bills';
import { useBillsDue } from '@/lib/pessoal/useMoneyDue';

/**
 * Keyed by what billStatus returns, so each status needs an entry here.
 */
const STATUS = { atrasada: 'Atrasada', hoje: 'Vence hoje', breve: 'Em breve', futura: 'Vence' };
/**
 * Limits the rows but not the count: with 7 bills due, the title says 7 and the first 4 are
 * listed.
 */
const SHOWN = 4;

/** The bills of the next days, and those that are late; nothing without any. */
export function BillsDueCard({ horizon = 5 }: { horizon?: number }) {
  const money = useMoney();
  const router = useRouter();
  const today = useToday();
  const due = useBillsDue(horizon);
  // Stays below the hooks, which must run in the same order on every render.
  if (due.length === 0) return null;
  const open = () => router.push('/contas');
  const shown = due.slice(0, SHOWN);
  return (
    <Panel title={`Contas a pagar (${due.length})`} action="Ver contas" onAction={open}>
      {shown.map((bill) => {
        const status = billStatus(bill, today);
        const isLate = status === 'atrasada';
        return (
          <ListItem
            key={bill.id}
            icon="receipt-outline"
            area={isLate ? 'cobrancas' : 'financeiro'}
            title={bill.name}
            subtitle={`${STATUS[status]} · ${fmtShort(bill.nextDue, today)}`}
            right={money(bill.amount)}
            rightTone={isLate ? 'danger' : 'warn'}
            onPress={open}
          />
        );
      })}
    </Panel>
  );
}
