/*
 * Works out how a month's profit is split and books the person's share as personal income. The
 * month chosen gives the figures, and `monthPay` turns these, the settings and the costs into the
 * amounts shown. The button books `pay.left`, which is not the same field as the "Retirar" line,
 * and does so for the month on display. The account is owned by the parent: this panel only shows
 * it and reports a change.
 */
import { useMemo } from 'react';
import { View } from 'react-native';

import { Button, ChoiceField, ListItem, MonthNav, Panel, T, TotalLine } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { today } from '@/lib/format/dates';
import { monthCaption } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useMonth } from '@/lib/format/useMonth';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';
import { PROLABORE } from '@/lib/pessoal/categories';
import { monthPay } from '@/lib/pessoal/mei/monthPay';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useUnifiedMonth } from '@/lib/pessoal/useMonths';
import { useAccountOptions } from '@/lib/pessoal/useOptions';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = { accountId: string; onAccount: (id: string) => void };

/** How much of a month's profit to take home. `accountId` is where it goes; empty for none. */
export function ProlaborePanel({ accountId, onAccount }: Props) {
  const { settings, addTx } = usePessoal();
  // Only these two lists are asked for; `withCosts` draws the costs for `monthPay` from them. They
  // are among the dependencies below, so a new entry changes the amounts.
  const lists = useLists('txs', 'expenses');
  const accounts = useAccountOptions();
  const { show } = useToast();
  const { c, sp } = useTheme();
  const money = useMoney();
  const [month, setMonth] = useMonth();
  const figures = useUnifiedMonth(month);
  // `figures` may be missing, and then `pay` takes over that empty value instead of reckoning with
  // it. The check after the hooks covers both and draws nothing.
  const pay = useMemo(
    () => figures && monthPay(month, figures, settings, withCosts(lists)),
    [month, figures, settings, lists],
  );
  if (!figures || !pay) return null;

  // The entry is dated today but named after the month on display: taking the pay of March in
  // April gives an April entry whose description carries the caption of March. No account is
  // stored as null. The button is disabled while `pay.left` is 0 or less, so no empty or negative
  // income is booked from here. The 1 stands where the entry form passes its number of parcels,
  // and `keepCategory` holds the category as given.
  const take = () => {
    addTx(
      {
        date: today(),
        description: `${PROLABORE} ${monthCaption(month)}`,
        amount: pay.left,
        type: 'receita',
        category: PROLABORE,
        accountId: accountId || null,
        paid: true,
        scope: 'pessoal',
      },
      1,
      { keepCategory: true },
    );
    show('Pró-labore lançado nas suas finanças pessoais.');
  };
  // Costs carry a written minus sign, so `figures.cogs` and `figures.expenses` are expected as
  // positive amounts. The estimated tax has a line only when it is not 0, and a loss turns the
  // profit red. The choice of account is left out when there are none, yet the pay can still be
  // booked.
  return (
    <Panel title="Pró-labore (quanto retirar)">
      <MonthNav month={month} onChange={setMonth} />
      <TotalLine label="Faturamento (serviços + loja + outras)" value={money(pay.revenue)} />
      <TotalLine label="Custo dos produtos vendidos" value={`− ${money(figures.cogs)}`} />
      <TotalLine label="Despesas do negócio" value={`− ${money(figures.expenses)}`} />
      {pay.das !== 0 && <TotalLine label="DAS (estimado)" value={`− ${money(pay.das)}`} />}
      <TotalLine
        large
        label="Lucro do mês"
        value={money(pay.profit)}
        tone={pay.profit < 0 ? 'danger' : 'green'}
      />
      <View
        style={{
          marginVertical: sp(12),
          paddingHorizontal: sp(14),
          borderRadius: 14,
          backgroundColor: c.surface2,
        }}
      >
        <ListItem
          title={`Retirar (${settings.prolaborePct}%)`}
          subtitle="Seu salário do mês"
          right={money(pay.prolabore)}
          rightTone="green"
          wrap
        />
        <ListItem
          title={`Reserva (${settings.reservePct}%)`}
          subtitle="Para meses fracos e impostos"
          right={money(pay.reserve)}
          wrap
        />
        <ListItem
          title="Reinvestir"
          subtitle="Produtos, equipamentos, cursos"
          right={money(pay.reinvest)}
          wrap
          last
        />
      </View>
      {pay.taken > 0 && (
        <T weight="600" style={{ marginBottom: sp(12) }}>
          {`Já retirado neste mês: ${money(pay.taken)}`}
        </T>
      )}
      {accounts.length > 0 && (
        <ChoiceField
          label="Conta pessoal que recebe"
          options={accounts}
          value={accountId}
          onChange={onAccount}
        />
      )}
      <Button label={`Lançar pró-labore de ${money(pay.left)}`} disabled={pay.left <= 0} onPress={take} />
      <T size={13} tone="muted" style={{ marginVertical: sp(10) }}>
        Separar o dinheiro do negócio do pessoal evita misturar contas: retire um valor fixo e deixe o resto
        trabalhando.
      </T>
    </Panel>
  );
}
