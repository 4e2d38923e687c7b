/*
 * Shows the state of the monthly tax and records it as paid. `useDas` gives the due date, the
 * amount and, if there is one, the bill behind it. That bill decides how the payment is booked and
 * also how it is undone, so the two ways must stay paired.
 */
import { Button, ListItem, Panel, Row, T } from '@/components/ui';
import { fmtBR, today } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { dasPayment, type DasStatus } from '@/lib/pessoal/mei/das';
import { MEI_APP_PLAY, PGMEI_WEB } from '@/lib/pessoal/mei/links';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { txs } from '@/lib/pessoal/stores';
import { useDas } from '@/lib/pessoal/useMoneyDue';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { OutsideButton } from './OutsideButton';

/** The monthly tax of a MEI. `accountId` is where it is paid from. */
export function DasPanel({ accountId }: { accountId: string | null }) {
  const das = useDas();
  const { addTx, removeTx, payBill, takeBackPayment } = usePessoal();
  const { current } = txs.use();
  const { show } = useToast();
  const { sp } = useTheme();
  const money = useMoney();
  const { paid, late, due, value, bill } = das;
  // With a bill, `payBill` gives one entry, wrapped in a list to match what `addTx` returns; the
  // bill's own account goes before the one of the panel. Without a bill an entry is made for the
  // month of the due date, not for that of today, and `keepCategory` holds its category as
  // `dasPayment` set it.
  const markPaid = () => {
    const entries = bill
      ? [payBill(bill, value, bill.accountId ?? accountId)]
      : addTx(dasPayment(monthOf(due), value, accountId, current(), today()), 1, { keepCategory: true });
    // The ids are taken at once, so the undo reaches exactly the entries made by this press. It
    // goes back by the way they came: `takeBackPayment` for a bill, `removeTx` otherwise.
    const ids = entries.map(({ id }) => id);
    const undo = () => ids.forEach((id) => (bill ? takeBackPayment(bill, id) : removeTx(id)));
    show('DAS registrado como pago.', { undo });
  };
  return (
    <Panel title="DAS do mês">
      <ListItem
        icon="document-text-outline"
        area={paid ? 'financeiro' : late ? 'cobrancas' : 'velmoras'}
        title={titleOf(das)}
        subtitle={`${paid ? 'Próximo: ' : ''}${fmtBR(due)} · ${money(value)}`}
        wrap
        last
      />
      {late && (
        <T size={14} tone="warn" style={{ marginBottom: sp(10) }}>
          Pague o quanto antes: há multa de 0,33% ao dia (até 20%) mais juros Selic. A guia atualizada sai no
          PGMEI.
        </T>
      )}
      <Row style={{ paddingVertical: sp(6) }}>
        <OutsideButton label="Gerar guia (PGMEI)" address={PGMEI_WEB} />
        <OutsideButton label="App MEI" address={MEI_APP_PLAY} />
        {!paid && (
          <Button
            small
            icon="checkmark"
            label="Marcar DAS como pago"
            onPress={markPaid}
            style={{ flexGrow: 1 }}
          />
        )}
      </Row>
    </Panel>
  );
}

/**
 * The order matters: paid wins over late, and days are counted only when neither holds. With
 * `daysLeft` at 0 it reads "Vence hoje", with 3 it is "Vence em" and the counted days.
 */
function titleOf({ paid, late, daysLeft }: DasStatus): string {
  if (paid) return 'DAS deste mês pago';
  if (late) return 'DAS em atraso';
  return daysLeft === 0 ? 'Vence hoje' : `Vence em ${counted(daysLeft, 'dia')}`;
}
