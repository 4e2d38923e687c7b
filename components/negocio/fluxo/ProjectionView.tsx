/*
 * Shows how the balance is expected to move over a chosen number of days. useProjection gives the
 * whole flow, today's balance and, where there is something to fill in, an input for that balance;
 * shownFlow then cuts the flow to the picked window. Totals, chart and lists all read that one
 * cut, so they change together when another window is picked. Today's balance and the attendance
 * rate do not depend on the window.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Choices, Field, Panel, Row, Stat, T } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { amountError } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import type { CashFlowProjection } from '@/lib/negocio/fluxo/projectFlow';
import { shownFlow, WINDOWS } from '@/lib/negocio/fluxo/shownFlow';
import { useProjection } from '@/lib/negocio/fluxo/useProjection';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BalanceChart } from './BalanceChart';
import { FlowLists } from './FlowLists';

/** How the money will move in the next weeks. */
export function ProjectionView() {
  // When typed is falsy the input for today's balance is left out. When present, it holds both the
  // raw text and its setter, so the field keeps no state of its own here.
  const { flow, start, typed } = useProjection();
  const { sp } = useTheme();
  const money = useMoney();
  // The type follows the entries of WINDOWS, the same list that draws the choices.
  const [days, setDays] = useState<(typeof WINDOWS)[number]>(30);
  // Worked out again on each render, so a new window or a newly typed balance shows at once. A
  // closing balance of exactly 0 keeps the accent tone; only below 0 does it turn to danger.
  const { inflow, outflow, balance, firstNegative, bars, items, from, to } = shownFlow(flow, days);

  return (
    <View style={{ gap: sp(14) }}>
      <Choices options={WINDOWS.map((count) => [count, `${count} dias`])} value={days} onChange={setDays} />
      {firstNegative && <Warning flow={flow} day={firstNegative} />}
      <Row gap={10}>
        <Stat label="Entradas" value={money(inflow)} tone="green" />
        <Stat label="Saídas" value={money(outflow)} tone="danger" />
        <Stat label="Saldo hoje" value={money(start)} />
        <Stat
          label={`Saldo em ${days} dias`}
          value={money(balance)}
          tone={balance < 0 ? 'danger' : 'accent'}
        />
      </Row>
      <View>
        {typed && (
          <Field
            label="Saldo de hoje (R$)"
            placeholder="0,00"
            keyboardType="decimal-pad"
            hint="Sem contas cadastradas no Pessoal: informe quanto tem hoje para partir do saldo real."
            value={typed.text}
            error={amountError(typed.text)}
            onChangeText={typed.type}
          />
        )}
        <Panel title="Saldo semana a semana">
          <BalanceChart bars={bars} from={from} to={to} />
        </Panel>
        <FlowLists items={items} />
        <T size={13} tone="muted">
          {`Previsão = saldo de hoje + a receber, fiado, mensalidades e agendados (${Math.round(flow.rate * 100)}% de comparecimento nos últimos 90 dias) − contas a pagar, faturas, despesas lançadas e DAS.`}
        </T>
      </View>
    </View>
  );
}

/**
 * Mounted only when the shown window has a first negative day. That day comes from the window,
 * while the lowest balance and its date are read from the flow as a whole.
 */
function Warning({ flow, day }: { flow: CashFlowProjection; day: string }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  return (
    <View
      role="alert"
      style={{
        gap: 4,
        padding: sp(14),
        borderRadius: 16,
        borderWidth: 1,
        borderColor: c.danger,
        backgroundColor: c.dangerSoft,
      }}
    >
      <T weight="700" tone="danger">{`Saldo fica negativo em ${fmtShort(day)}`}</T>
      <T size={14}>
        {`Menor saldo previsto: ${money(flow.min)} em ${fmtShort(flow.minDate)}. Cobre pendências, adie uma conta ou reforce a agenda.`}
      </T>
    </View>
  );
}
