/*
 * Shows one member's statement for a month and offers to pay it, undo the payment, send it or edit
 * the member. The statement is computed once in MemberPanel and feeds the lines, the totals, the
 * amount still unpaid and the text to send, so these agree with each other. Payments are written
 * into the member's record in the team store, under the month as key.
 */
import { useMemo, useState } from 'react';

import { Button, ListItem, Nothing, Panel, Row, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtShort } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';
import { useMoney, useMoneyText } from '@/lib/format/useMoney';
import {
  payoutText,
  reckoning,
  setPayout,
  statement,
  statementText,
  unpaidOf,
  type CommissionStatement,
} from '@/lib/loja/equipe/statement';
import type { TeamMember } from '@/lib/loja/records';
import { sales, team } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useShareText } from '@/lib/toast/useShareText';
import { useToast } from '@/lib/toast/useToast';

import { MemberForm } from './MemberForm';

type Props = { member: TeamMember; month: Month };

/** The month of one person, line by line, and what is done with it. */
export function MemberPanel({ member, month }: Props) {
  const money = useMoney();
  const moneyText = useMoneyText();
  const { appointments, nameOf } = useData();
  const { items } = sales.use();
  const { services } = useProfile().profile;
  const { sp } = useTheme();
  const [editing, setEditing] = useState(false);
  // The statement is rebuilt only when one of its inputs changes, not when the form opens or
  // closes. Names that nameOf can't find are to come back as an empty string.
  const earned = useMemo(
    () => statement(member, appointments, items, month, (id) => nameOf(id, ''), services),
    [member, appointments, items, month, nameOf, services],
  );
  // This return has to stay below the hooks: React needs the same hooks in the same order on every
  // render, whether the form is open or not.
  if (editing) return <MemberForm member={member} onClose={() => setEditing(false)} />;

  // Undefined for a month without a payment, which leaves out the green line below.
  const payout = member.payouts[month];
  return (
    <Panel title={`Extrato · ${member.name}`}>
      {earned.lines.map((line, place) => (
        <ListItem
          key={place}
          icon={line.kind === 'servico' ? 'cut-outline' : 'bag-outline'}
          title={line.label}
          subtitle={`${fmtShort(line.date)} · ${moneyText(reckoning(line))}`}
          right={money(line.value)}
          last={place === earned.lines.length - 1}
        />
      ))}
      {earned.lines.length === 0 && <Nothing>Sem atendimentos realizados ou vendas neste mês.</Nothing>}
      <T weight="700" style={{ marginTop: sp(10) }}>
        {`Total ${money(earned.total)} · ${earned.services} atendimento(s) · ${earned.sales} venda(s)`}
      </T>
      {payout && <T tone="green">{moneyText(payoutText(payout))}</T>}
      <Row style={{ marginTop: sp(14) }}>
        <PayButtons member={member} month={month} left={unpaidOf(earned, member, month)} />
        <SendButton member={member} month={month} earned={earned} />
        <Button small variant="secondary" label="Editar" onPress={() => setEditing(true)} />
      </Row>
    </Panel>
  );
}

function PayButtons({ member, month, left }: Props & { left: number }) {
  const money = useMoney();
  const { saveMany } = team.use();
  const { show } = useToast();
  // A number registers a payment and null takes it back; both go through setPayout, which gives
  // the whole member to be saved.
  const pay = (amount: number | null) => {
    // `update` would move the person to the end of the list, away from under the finger.
    saveMany([setPayout(member, month, amount)]);
    show(amount === null ? 'Pagamento desfeito.' : 'Pagamento registrado.');
  };
  // Decides with `left` which buttons appear. Unpaid with 120 left shows only the payment button;
  // paid with 0 left only the undo button; paid with 20 left both. Unpaid with 0 left shows the
  // payment button disabled.
  const isPaid = !!member.payouts[month];
  // `shown` changes whenever the payment state or the amount does, for example from `false 120` to
  // `true 0`, so the guard can tell that other buttons now stand in the same place.
  return (
    <DoubleTapGuard
      shown={`${isPaid} ${left}`}
      style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, maxWidth: '100%' }}
    >
      {(left > 0 || !isPaid) && (
        <Button
          small
          label={`Registrar pagamento de ${money(left)}`}
          disabled={left === 0}
          onPress={() => pay(left)}
        />
      )}
      {isPaid && <Button small variant="secondary" label="Desfazer pagamento" onPress={() => pay(null)} />}
    </DoubleTapGuard>
  );
}

function SendButton({ member, month, earned }: Props & { earned: CommissionStatement }) {
  const { name } = useProfile().profile;
  const chat = useWhatsApp();
  const share = useShareText();
  // With a phone number the text goes straight to that chat; without one it is handed to the share
  // hook, along with the message that tells the user to paste it.
  const send = () => {
    const text = statementText(member, earned, month, name);
    if (member.phone) chat(member.phone, text);
    else share(text, 'Extrato copiado. É só colar na conversa.');
  };
  return <Button small variant="secondary" icon="whatsapp" label="Enviar extrato" onPress={send} />;
}
