/*
 * Draws the state of the yearly limit as a panel with a bar of its own and a way to the details.
 * The figures come from `useMeiLimit`; the percentage decides the outlook and its tone, and the
 * tone decides the colour of the bar. The number beside the amounts goes by `level` instead.
 */
import { useRouter } from 'expo-router';

import { Panel, ProgressBar, Row, T, type Tone } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useMeiLimit } from '@/lib/pessoal/mei/useMeiLimit';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How much of the year's limit a MEI has earned. */
export function LimitPanel() {
  const { push } = useRouter();
  const { c, sp } = useTheme();
  const money = useMoney();
  const found = useMeiLimit();
  // All hooks stand above this return, so their order stays the same whether or not a status was
  // found.
  if (!found) return null;

  // `pct` counts in hundredths, so 45 is written as a percentage as it is but becomes 0.45 for the
  // bar.
  const { total, limit, pct, level, left, projection } = found.status;
  // The steps at 100 and 80 and their sentences also stand in `LimitLeft`; a change to one needs
  // the same change in the other, or the two will tell different things for the same status.
  const [tone, outlook]: [Tone, string] =
    pct >= 100
      ? ['danger', 'Você passou do limite do MEI. Fale com um contador sobre o desenquadramento.']
      : pct >= 80
        ? ['warn', `Atenção: você já usou ${numStr(pct)}% do limite anual.`]
        : [
            'muted',
            `Restam ${money(left)}${projection === null ? '' : ` · projeção do ano ${money(projection)}`}`,
          ];
  return (
    <Panel title="Limite do MEI no ano" action="Detalhes" onAction={() => push('/pessoal/mei')}>
      <Row style={{ justifyContent: 'space-between', marginBottom: sp(6) }}>
        <T weight="700">{`${money(total)} de ${money(limit)}`}</T>
        <T weight="700" tone={level === 'ok' ? 'green' : 'danger'}>{`${numStr(pct)}%`}</T>
      </Row>
      <ProgressBar
        value={pct / 100}
        color={tone === 'muted' ? c.green : tone === 'warn' ? c.warn : c.danger}
        label="Limite usado"
      />
      <T size={13} tone={tone} style={{ marginTop: sp(8) }}>
        {outlook}
      </T>
    </Panel>
  );
}
