/*
 * Lays out one month's result as a statement running from gross revenue down to net profit. The
 * month picked in the navigator drives useStatement, and until that gives a result a skeleton
 * stands in. No sums are made here: subtotals and margin arrive ready, and the code only decides
 * which rows appear and how they are signed.
 */
import { useRouter } from 'expo-router';

import { resultTone } from '@/components/pessoal/relatorio/MonthPanels';
import { ListItem, MonthNav, Panel, Row, SkeletonList, Stat, T } from '@/components/ui';
import { monthCaption } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useMonth } from '@/lib/format/useMonth';
import { useStatement } from '@/lib/negocio/fluxo/useStatement';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the business earned in a month. */
export function StatementView() {
  const { push } = useRouter();
  const { sp } = useTheme();
  const money = useMoney();
  // One month serves the navigator, the figures and the panel title, so they cannot disagree.
  const [month, setMonth] = useMonth();
  const statement = useStatement(month);
  // Stands below all the hooks, since React needs them called in the same order on the render that
  // has no statement yet.
  if (!statement) return <SkeletonList />;

  // The rest object gathers what is not named before it; fees, cogs, fixed, variable, trips and
  // das are read from there.
  const { services, store, other, gross, grossProfit, net, margin, ...costs } = statement;
  // Puts the minus in front of the formatted text, so costs are expected as positive amounts: a
  // fee of 120 is shown as 120 with a minus before it. Subtotals go through money directly and
  // keep their own sign. Other revenue and trips lose their row at 0, while the remaining costs
  // stay listed even then.
  const less = (amount: number) => `− ${money(amount)}`;

  return (
    <>
      <MonthNav month={month} onChange={setMonth} />
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Receita bruta" value={money(gross)} />
        <Stat label="Lucro líquido" value={money(net)} tone={resultTone(net)} />
      </Row>
      <Panel title={`DRE · ${monthCaption(month)}`}>
        <ListItem title="Serviços" subtitle="Recebidos, sinais, vales e clube" right={money(services)} />
        <ListItem title="Vendas da loja" right={money(store)} />
        {other !== 0 && <ListItem title="Outras receitas do negócio" right={money(other)} />}
        <ListItem title="= Receita bruta" right={money(gross)} />
        <ListItem title="(−) Taxas e tarifas" right={less(costs.fees)} />
        <ListItem title="(−) Custo dos produtos vendidos" right={less(costs.cogs)} />
        <ListItem title="= Lucro bruto" right={money(grossProfit)} />
        <ListItem
          title="(−) Despesas fixas"
          subtitle="Aluguel, assinaturas e contas recorrentes"
          right={less(costs.fixed)}
          wrap
        />
        <ListItem
          title="(−) Despesas variáveis"
          subtitle="Material, fornecedores e outras"
          right={less(costs.variable)}
          wrap
        />
        {costs.trips !== 0 && (
          <ListItem
            title="(−) Deslocamento"
            subtitle="Quilometragem × custo por km"
            right={less(costs.trips)}
            wrap
            onPress={() => push('/deslocamentos')}
          />
        )}
        <ListItem title="(−) DAS MEI" right={less(costs.das)} />
        <ListItem
          title="= Lucro líquido"
          subtitle={gross === 0 ? undefined : `Margem de ${margin}%`}
          right={money(net)}
          rightTone={resultTone(net)}
        />
      </Panel>
      <T size={13} tone="muted">
        Conta o que foi recebido no mês e as despesas do mês, pagas ou não. Vale-presente conta na venda e o
        clube na mensalidade paga.
      </T>
    </>
  );
}
