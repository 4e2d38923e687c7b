/*
 * Sums up the marked lines and lets the person change where they go. The figures are worked out by
 * the caller and come in as props. The choices write to `target`, whose new account or scope makes
 * the preview compare anew and return with fresh totals. With a single option the row of accounts
 * is left out, but the scope can still be switched.
 */
import { View } from 'react-native';

import { ChipBar, Panel, Row, T } from '@/components/ui';
import { Choices } from '@/components/ui/Choices';
import type { PreviewSummary } from '@/lib/extrato/conciliacao/previewTotals';
import { aboutPreview } from '@/lib/extrato/previewList';
import { useMoney } from '@/lib/format/useMoney';
import { SCOPES } from '@/lib/pessoal/records';

import { Figure } from '../Figure';

import { LastScope } from './LastScope';
import type { Target } from './useTarget';

type Props = {
  title: string;
  totals: PreviewSummary;
  /**
   * Count of all rows read from the file, marked or not: 12 marked of 40 show as 12/40.
   */
  lines: number;
  /** What else changes with the import. */
  more: readonly string[];
  target: Target;
};

/** What the marked lines come to, and where they go. */
export function SummaryPanel({ title, totals, lines, more, target }: Props) {
  const money = useMoney();
  return (
    <Panel title={title}>
      <Row gap={20} style={{ marginBottom: 8 }}>
        <Figure label="Entradas" value={money(totals.entradas)} tone="green" />
        <Figure label="Saídas" value={money(totals.saidas)} tone="danger" />
        <Figure label="Marcados" value={`${totals.count}/${lines}`} />
      </Row>
      <View style={{ gap: 2, marginBottom: 10 }}>
        {[...aboutPreview(totals), ...more].map((text) => (
          <T key={text} size={13} tone="muted">
            {text}
          </T>
        ))}
      </View>
      {target.options.length > 1 && (
        <ChipBar>
          <Choices options={target.options} value={target.id} onChange={target.choose} />
        </ChipBar>
      )}
      <Choices options={SCOPES} value={target.scope} onChange={target.setScope} />
      <LastScope {...target} />
    </Panel>
  );
}
