/*
 * Shows the figures of one shared month as two cards made of label and value lines. MonthCard
 * covers income, costs, result and whether the month is closed, while MeiCard sets the year's
 * turnover against its limit and shows the DAS paid. The figures arrive already computed; apart
 * from one sum they are only formatted here and passed as text to Line, which does the layout for
 * both cards.
 */
import { View } from 'react-native';

import { Ends } from '@/components/ui/Ends';
import { T, type Tone } from '@/components/ui/T';
import { fmtBR, iso } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { monthCaption } from '@/lib/format/months';
import type { AccountantSummary } from '@/lib/negocio/contador/report';
import type { SharedMonth } from '@/lib/negocio/contador/share';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Card } from '../frame/Card';
import { Icon } from '../frame/Icon';

/**
 * A month without closedAt gets the warning that its numbers may still change. The minus before
 * cogs and expenses is part of the text, so both must arrive as positive amounts. Other income and
 * open amounts disappear at 0, while the main lines stay even when they are zero. A result of
 * exactly 0 counts as green.
 */
export function MonthCard({ month: { summary, closedAt } }: { month: SharedMonth }) {
  const { c } = useTheme();
  // What clients still owe, from services and from the store together: 100 and 50 give one line of
  // 150. It stands below the result and is not added to it.
  const open = summary.servicesOpen + summary.storeOpen;
  return (
    <Card>
      <T size={20} weight="800" heading={2}>
        {monthCaption(summary.month)}
      </T>
      {closedAt ? (
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <Icon name="done" color={c.green} />
          <T weight="700" tone="green" style={{ flexShrink: 1 }}>
            {`Mês fechado pelo profissional em ${fmtBR(iso(new Date(closedAt)))}`}
          </T>
        </View>
      ) : (
        <T tone="muted">Mês ainda não fechado — números podem mudar.</T>
      )}
      <Line label="Serviços recebidos" value={brl(summary.services)} />
      <Line label={`Vendas da loja (${summary.salesCount})`} value={brl(summary.store)} />
      {summary.otherIncome !== 0 && <Line label="Outras receitas" value={brl(summary.otherIncome)} />}
      <Line bold label="Receita bruta" value={brl(summary.revenue)} />
      <Line label="Custo dos produtos" value={`− ${brl(summary.cogs)}`} />
      <Line label="Despesas do negócio" value={`− ${brl(summary.expenses)}`} />
      <Line
        bold
        label="Resultado"
        value={brl(summary.profit)}
        tone={summary.profit >= 0 ? 'green' : 'danger'}
      />
      {open !== 0 && <Line label="A receber (serviços + fiado)" value={brl(open)} />}
    </Card>
  );
}

/**
 * meiPct is printed as it comes, so it must already be a percentage: 45 reads "45%". A month with
 * no DAS paid shows zero in the danger tone, so that the gap stands out.
 */
export function MeiCard({ month: { ytd, meiPct, meiLimit, das } }: { month: AccountantSummary }) {
  return (
    <Card>
      <T size={20} weight="800" heading={2}>
        MEI
      </T>
      <Line label="Faturamento no ano até o mês" value={brl(ytd)} />
      <Line label="Uso do limite anual" value={`${meiPct}% de ${brl(meiLimit)}`} />
      <Line label="DAS pago no mês" value={brl(das)} tone={das !== 0 ? 'green' : 'danger'} />
    </Card>
  );
}

/**
 * Takes the value as finished text, so signs, currency and percentages are the caller's business.
 * The tone colours the value alone, never the label.
 */
function Line({ label, value, bold, tone }: { label: string; value: string; bold?: boolean; tone?: Tone }) {
  return (
    <Ends
      least={100}
      end={
        <T weight={bold ? '800' : '600'} tone={tone} style={{ flexShrink: 1, textAlign: 'right' }}>
          {value}
        </T>
      }
    >
      <T weight={bold ? '800' : '400'}>{label}</T>
    </Ends>
  );
}
