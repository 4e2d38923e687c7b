/*
 * Sets the profit of the business beside what is left of the household's money for a chosen month,
 * and charts how the profit moved over six months. Two paths start from that month: useSums turns
 * the money records into a row of unified months, while monthSummary draws the household
 * categories straight from the transactions. The last unified month fills the figures and panels,
 * and the whole row fills the profit chart. Until both the data and the sums are there, a skeleton
 * stands in for the body.
 */
import { useCallback, useMemo } from 'react';

import { MonthPanels, resultTone } from '@/components/pessoal/relatorio/MonthPanels';
import { BarChart, MonthNav, Panel, Row, Screen, SkeletonList, Stat, T } from '@/components/ui';
import { monthCaption, shiftMonth } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { useMonth } from '@/lib/format/useMonth';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { txs } from '@/lib/pessoal/stores';
import { unifiedMonth } from '@/lib/pessoal/unifiedMonth';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * With 6, places 0 to 5 become shifts of -5 to 0, so choosing June gives January to June, oldest
 * first. The title of the profit chart spells out this number in words and has to change with it.
 */
const MONTHS_SHOWN = 6;
/**
 * Takes the first six in the order monthSummary returns them; the rest are left out, not gathered
 * into a bar of their own.
 */
const CATEGORIES_SHOWN = 6;

/** One month of all the money of a professional: the business beside the household. */
export default function RelatorioGeral() {
  const { ready } = usePessoal();
  const { items } = txs.use();
  const money = useMoney();
  const { sp } = useTheme();
  const [month, setMonth] = useMonth();

  // The last one is the chosen month.
  const months = useSums(
    useCallback(
      (records: MoneyRecords) =>
        Array.from({ length: MONTHS_SHOWN }, (_, place) => shiftMonth(month, place + 1 - MONTHS_SHOWN)).map(
          (key) => ({ key, ...unifiedMonth(records, key) }),
        ),
      [month],
    ),
  );
  // Undefined while the sums are not there yet, which the check in the body relies on. The
  // callback above depends on month alone, so the row is worked out anew when another month is
  // chosen.
  const shown = months?.at(-1);
  const categories = useMemo(
    () => monthSummary(items, month, 'pessoal').byCategory.slice(0, CATEGORIES_SHOWN),
    [items, month],
  );

  // Chart labels are cut short: a category keeps eight characters, so "Alimentação" reads
  // "Alimenta", and a month caption keeps three. A household result of exactly zero keeps the
  // default tone; only one below zero turns to danger.
  return (
    <Screen title="Relatório geral" subtitle="Serviços, loja e pessoal" back bottomPad={24}>
      <MonthNav month={month} onChange={setMonth} />
      {ready && months && shown ? (
        <>
          <Row gap={10} style={{ marginBottom: sp(14) }}>
            <Stat
              label="Lucro do negócio"
              value={money(shown.bizProfit)}
              tone={resultTone(shown.bizProfit)}
            />
            <Stat
              label="Sobra pessoal"
              value={money(shown.personalNet)}
              tone={shown.personalNet < 0 ? 'danger' : 'default'}
            />
          </Row>
          <MonthPanels month={shown} />
          {categories.length > 0 && (
            <Panel title="Gastos pessoais por categoria">
              <BarChart
                data={categories.map(({ category, total }) => ({
                  label: category.slice(0, 8),
                  value: total,
                }))}
                format={money}
                compare={false}
              />
            </Panel>
          )}
          <Panel title="Lucro do negócio — 6 meses">
            <BarChart
              data={months.map(({ key, bizProfit }) => ({
                label: monthCaption(key).slice(0, 3),
                value: bizProfit,
              }))}
              format={money}
            />
          </Panel>
          <T size={13} tone="muted">
            Despesas do negócio = despesas do Financeiro (notas) + lançamentos marcados como “Negócio”.
          </T>
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
