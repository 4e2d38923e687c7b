/*
 * Shows what the marked sales add up to, above the two settings that shape the import: whose
 * machine it was and whether the sales are also entered as sales in the app. It holds no state.
 * Both settings go up through callbacks, and the panel shows them once the parent passes new
 * props.
 */
import { ChipBar, Panel, Row, SwitchRow, T } from '@/components/ui';
import { Choices } from '@/components/ui/Choices';
import { PROVIDERS, providerName } from '@/lib/extrato/vendas/providers';
import type { SalesSummary } from '@/lib/extrato/vendas/salesTotals';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';

import { Figure } from '../Figure';

import type { SalesReport } from './useSalesReport';

type Props = {
  report: SalesReport;
  totals: SalesSummary;
  onProvider: (provider: string) => void;
  /**
   * Already settled by the parent: before the person touches the switch, this is the suggestion
   * drawn from the lines.
   */
  asSales: boolean;
  onAsSales: (asSales: boolean) => void;
};

/** What the marked sales come to, and whose machine it was. */
export function SalesSummaryPanel({ report, totals, onProvider, asSales, onAsSales }: Props) {
  const money = useMoney();
  const { provider, warnings } = report.parsed;
  // Each method gives one text, its label followed by the formatted gross, and all of them are
  // joined into a single paragraph below. Without entries the join gives an empty text, which
  // filter(Boolean) drops along with empty warnings, so no blank paragraph takes up room.
  const methods = Object.entries(totals.byMethod).map(([label, gross]) => `${label}: ${money(gross)}`);
  return (
    <Panel title={`${providerName(provider)} · ${report.name}`}>
      <Row gap={20} style={{ marginBottom: 8 }}>
        <Figure label="Bruto" value={money(totals.gross)} />
        <Figure label={`Taxas (${numStr(totals.feePct)}%)`} value={money(totals.fee)} tone="danger" />
        <Figure label="Líquido" value={money(totals.net)} tone="green" />
      </Row>
      {[methods.join(' · '), ...warnings].filter(Boolean).map((text) => (
        <T key={text} size={13} tone="muted" style={{ marginBottom: 10 }}>
          {text}
        </T>
      ))}
      <T size={14} weight="600" style={{ marginBottom: 8 }}>
        Maquininha
      </T>
      <ChipBar>
        <Choices
          options={PROVIDERS.map(({ id, name }) => [id, name])}
          value={provider ?? ''}
          onChange={onProvider}
        />
      </ChipBar>
      <SwitchRow
        title="Lançar como vendas no módulo Vendas"
        subtitle="Desligue se você já registra essas vendas no app"
        value={asSales}
        onChange={onAsSales}
      />
    </Panel>
  );
}
