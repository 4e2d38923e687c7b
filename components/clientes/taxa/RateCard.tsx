/*
 * Draws the return rate of one group as a percentage, a bar and a line of counts, with "no prazo"
 * in place of the percentage while `pct` is null.
 */
import { Card, Ends, ProgressBar, T } from '@/components/ui';
import { twoLines } from '@/components/ui/textWidth';
import type { ReturnRateGroup } from '@/lib/clientes/returnRate';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** From here on a rate is a good one. */
const GOOD = 60;

export function RateCard({ group }: { group: ReturnRateGroup }) {
  const { c } = useTheme();
  const { key, total, voltou, naoVoltou, aguardando, pct } = group;
  const spoken = `${key}: ${pct ?? 0}% voltaram`;
  // The limit itself counts as good: 60 is green, 59 has the accent. A null rate also takes the
  // accent, and its bar stays empty.
  return (
    <Card accessibilityLabel={spoken}>
      <Ends
        least={twoLines(key, 16)}
        end={
          <T weight="800" tone={pct !== null && pct >= GOOD ? 'green' : 'accent'}>
            {pct === null ? 'no prazo' : `${pct}%`}
          </T>
        }
        style={{ marginBottom: 8 }}
      >
        <T weight="800">{key}</T>
      </Ends>
      <ProgressBar value={(pct ?? 0) / 100} color={c.green} label={spoken} />
      <T size={13} tone="muted" style={{ marginTop: 8 }}>
        {`${counted(total, 'atendido')} · ${counted(voltou, 'voltou', 'voltaram')} · ${counted(naoVoltou, 'não voltou', 'não voltaram')} · ${aguardando} no prazo`}
      </T>
    </Card>
  );
}
