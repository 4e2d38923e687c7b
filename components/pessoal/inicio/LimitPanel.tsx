/*
 * Shows the year's earnings against the MEI limit as figures, a bar and a closing line, with a way
 * to the details. The setting decides whether the inner component is mounted, useMeiLimit supplies
 * the numbers, and the level sets the bar's colour and the line's tone.
 */
import { useRouter } from 'expo-router';

import { Panel, ProgressBar, Row, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { MeiLimitStatus } from '@/lib/pessoal/mei/revenue';
import { useMeiLimit } from '@/lib/pessoal/mei/useMeiLimit';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { limitColor } from '../levelColors';

/** How much of the year's limit a MEI has reached; nothing for everybody else. */
export function LimitPanel() {
  const { meiEnabled } = usePessoal().settings;
  return meiEnabled && <YearSoFar />;
}

function YearSoFar() {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const money = useMoney();
  const found = useMeiLimit();
  // The hook can come back empty; the panel then stays away instead of showing zeros.
  if (!found) return null;

  const { year, status } = found;
  const { total, limit, pct, level } = status;
  // pct is on a scale of 100 while the bar takes a fraction, so 80 is passed as 0.8.
  return (
    <Panel title={`Limite do MEI ${year}`} action="Detalhes" onAction={() => push('/pessoal/mei')}>
      <Row style={{ justifyContent: 'space-between', marginBottom: sp(6) }}>
        <T weight="700">{money(total)}</T>
        <T size={14} tone="muted">{`de ${money(limit)} · ${pct}%`}</T>
      </Row>
      <ProgressBar value={pct / 100} color={limitColor(c, level)} label={`Limite usado: ${pct}%`} />
      <T size={13} tone={level === 'ok' ? 'muted' : 'warn'} style={{ marginTop: sp(8) }}>
        {outlook(status, money)}
      </T>
    </Panel>
  );
}

/**
 * A missing projection is caught first as long as something is left, so the later `?? 0` only
 * matters once the remainder is zero or less.
 */
function outlook({ level, left, projection }: MeiLimitStatus, money: (amount: number) => string): string {
  if (projection === null && left > 0) return `Restam ${money(left)}`;
  if (level === 'ok') return `Projeção do ano: ${money(projection ?? 0)}`;
  if (level === 'atencao') return `Atenção: projeção de ${money(projection ?? 0)} no ano`;
  return 'Limite ultrapassado — veja os detalhes';
}
