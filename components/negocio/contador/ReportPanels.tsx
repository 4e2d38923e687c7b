/*
 * Lays out a finished monthly summary in panels for the business, the MEI limit and personal
 * money. Nothing is added up here: the figures come ready from the summary and are only formatted,
 * with some lines left out when they have nothing to say.
 */
import { ListItem, Panel, Row, Stat } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import type { AccountantSummary } from '@/lib/negocio/contador/report';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The month's figures, as the accountant gets them. */
export function ReportPanels({ month }: { month: AccountantSummary }) {
  const money = useMoney();
  const { sp } = useTheme();
  // Compared with zero and not tested for being positive, so a negative amount is still shown.
  // With servicesOpen at 120 the subtitle gains "a receber" and its amount; at 0 it ends after the
  // number of visits.
  const { servicesOpen, storeOpen, otherIncome } = month;
  // A result of exactly 0 counts as green, and only a loss is red. Product costs and expenses get
  // their minus sign in the text, so the summary has to hold them as positive amounts. The MEI
  // panel needs a limit above 0; within it, a DAS of 0 is marked red as not paid this month.
  return (
    <>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Receita bruta" value={money(month.revenue)} />
        <Stat label="Resultado" value={money(month.profit)} tone={month.profit >= 0 ? 'green' : 'danger'} />
      </Row>
      <Panel title="Negócio">
        <ListItem
          wrap
          title="Serviços recebidos"
          subtitle={`${counted(month.attended, 'atendimento')}${servicesOpen !== 0 ? ` · ${money(servicesOpen)} a receber` : ''}`}
          right={money(month.services)}
        />
        <ListItem
          wrap
          title="Vendas da loja"
          subtitle={`${counted(month.salesCount, 'venda')}${storeOpen !== 0 ? ` · ${money(storeOpen)} fiado` : ''}`}
          right={money(month.store)}
        />
        {otherIncome !== 0 && <ListItem title="Outras receitas" right={money(otherIncome)} />}
        <ListItem title="Custo dos produtos" right={`− ${money(month.cogs)}`} />
        <ListItem title="Despesas do negócio" right={`− ${money(month.expenses)}`} />
      </Panel>
      {month.meiLimit > 0 && (
        <Panel title="MEI">
          <ListItem
            title="Faturamento no ano (até este mês)"
            right={money(month.ytd)}
            rightSub={`${month.meiPct}% do limite`}
          />
          <ListItem
            title="DAS pago no mês"
            right={money(month.das)}
            rightTone={month.das !== 0 ? 'green' : 'danger'}
          />
        </Panel>
      )}
      <Panel title="Pessoal">
        <ListItem title="Entradas" right={money(month.personalIn)} rightTone="green" />
        <ListItem title="Saídas" right={money(month.personalOut)} />
      </Panel>
    </>
  );
}
