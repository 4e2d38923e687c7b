/*
 * Shows the average rating as a figure and as stars, above the number of ratings it rests on. All
 * three are derived from the appointments on every render, so nothing here has to be kept in step.
 */
import { Panel, Row, T } from '@/components/ui';
import { averageRating, latestRatings } from '@/lib/clientes/ratings';
import { useData } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Stars } from './Stars';

/** What clients think of the business, in one figure. */
export function AveragePanel() {
  const { appointments } = useData();
  const { sp } = useTheme();
  const count = latestRatings(appointments).length;
  // The figure gets one decimal and a comma, so an average of 4.67 reads 4,7; with no ratings a
  // dash takes its place.
  const { average, stars } = averageRating(appointments);
  return (
    <Panel>
      <Row gap={14} style={{ marginTop: sp(8) }}>
        <T size={40} weight="800">
          {count > 0 ? average.toFixed(1).replace('.', ',') : '—'}
        </T>
        <Stars count={stars} />
      </Row>
      <T size={14} tone="muted" style={{ marginBottom: sp(8) }}>
        {`${count} avaliação(ões). Peça no detalhe do atendimento realizado (botão “Pedir avaliação”).`}
      </T>
    </Panel>
  );
}
