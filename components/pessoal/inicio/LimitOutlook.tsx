/*
 * Condenses the year's MEI limit into a short block. The outer component checks the setting, the
 * inner one gets the status and passes the formatted figures to LimitInShort, and outlook words
 * the closing line.
 */
import { T } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import type { MeiLimitStatus } from '@/lib/pessoal/mei/revenue';
import { useMeiLimit } from '@/lib/pessoal/mei/useMeiLimit';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { limitColor } from '../levelColors';
import { LimitInShort } from '../mei/LimitInShort';

/** Where the year of a MEI will end; nothing for everybody else. */
export function LimitOutlook() {
  const { meiEnabled } = usePessoal().settings;
  // Hooks can't be called conditionally, but a component can be left out; so useMeiLimit runs only
  // for a MEI.
  return meiEnabled && <YearSoFar />;
}

function YearSoFar() {
  const { c } = useTheme();
  const money = useMoney();
  const found = useMeiLimit();
  if (!found) return null;

  const { year, status } = found;
  const { total, limit, pct, level } = status;
  return (
    <LimitInShort
      title={`Limite do MEI ${year}`}
      earned={money(total)}
      used={<T size={14} tone="muted">{`de ${money(limit)} · ${numStr(pct)}%`}</T>}
      pct={pct}
      color={limitColor(c, level)}
      label={`Limite usado: ${numStr(pct)}%`}
      tone={level === 'ok' ? 'muted' : 'warn'}
      outlook={outlook(status, money)}
    />
  );
}

/**
 * The order of the checks matters: without a projection, a positive remainder is shown whatever
 * the level is. After that the level decides, and anything other than "ok" or "atencao" reads as
 * over the limit.
 */
function outlook({ level, left, projection }: MeiLimitStatus, money: (amount: number) => string): string {
  if (projection === null && left > 0) return `Restam ${money(left)}`;
  if (level === 'ok') return `Projeção do ano: ${money(projection ?? 0)}`;
  if (level === 'atencao') return `Atenção: projeção de ${money(projection ?? 0)} no ano`;
  return 'Limite ultrapassado — veja os detalhes';
}
