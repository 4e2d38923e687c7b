import { ChipBar, Panel, Row, T } from '@/components/ui';
import { Choices } from '@/components/ui/Choices';
import type { PreviewSummary } from '@/lib/extrato/conciliacao/previewTotals';
import { aboutPreview } from '@/lib/extrato/previewList';
import { useMoney } from '@/lib/format/useMoney';
import { SCOPES } from '@/lib/pessoal/records';

import { Figure } from '../Figure';

import type { Target } from './useTarget';

type Props = { title: string; totals: PreviewSummary; lines: number; target: Target };

/** What the marked lines come to, and where they go. */
export function SummaryPanel({ title, totals, lines, target }: Props) {
  const money = useMoney();
  const about = aboutPreview(totals);
  return (
    <Panel title={title}>
      <Row gap={20} style={{ marginBottom: 8 }}>
        <Figure label="Entradas" value={money(totals.entradas)} tone="green" />
        <Figure label="Saídas" value={money(totals.saidas)} tone="danger" />
        <Figure label="Marcados" value={`${totals.count}/${lines}`} />
      </Row>
      {about && (
        <T size={13} tone="muted" style={{ marginBottom: 10 }}>
          {about}
        </T>
      )}
      {target.options.length > 1 && (
        <ChipBar>
          <Choices options={target.options} value={target.id} onChange={target.choose} />
        </ChipBar>
      )}
      <Choices options={SCOPES} value={target.scope} onChange={target.setScope} />
    </Panel>
  );
}
