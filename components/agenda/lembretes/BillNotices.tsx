/*
 * Previews the coming notices about bills, worked out from the stored bills, the present moment
 * and a span of days. It only shows them; nothing is scheduled here. Without any notice, or while
 * the personal area is locked, the panel is left out.
 */
import { ListItem, Panel, T } from '@/components/ui';
import { billPlans } from '@/lib/agenda/lembretes/plans';
import { ON_PHONE } from '@/lib/agenda/noticeHours';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { fmtShort, iso } from '@/lib/format/dates';
import { useMoneyText } from '@/lib/format/useMoney';
import { useNow } from '@/lib/format/useNow';
import { bills } from '@/lib/pessoal/stores';

const DAYS = 30;
const SHOWN = 8;

/** What the phone will say about bills. */
export function BillNotices() {
  // Cuts the list after planning, so the eight shown are the first in the order that `billPlans`
  // gives.
  const plans = billPlans(bills.use().items, useNow(), DAYS).slice(0, SHOWN);
  const { isLocked } = useAreaLock();
  const moneyText = useMoneyText();
  // The lock is checked here because the titles would tell of bills outside their own area.
  if (plans.length === 0 || isLocked('pessoal')) return null;
  return (
    <Panel title="Avisos das contas">
      <T size={14} tone="muted">
        {`Agendados ${ON_PHONE} às 9h (funcionam sem internet).`}
      </T>
      {plans.map(({ id, at, title }) => (
        <ListItem
          key={id}
          icon="receipt-outline"
          area="financeiro"
          title={moneyText(title)}
          subtitle={`aviso em ${fmtShort(iso(new Date(at)))} às 9h`}
          wrap
        />
      ))}
    </Panel>
  );
}
