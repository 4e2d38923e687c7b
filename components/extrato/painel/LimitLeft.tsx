/*
 * Turns the status from `useMeiLimit` into the texts, tones and colours of a `LimitInShort`. The
 * percentage picks one of three outlooks, and the tone chosen with it also colours the bar.
 */
import { LimitInShort } from '@/components/pessoal/mei/LimitInShort';
import { T, type Tone } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useMeiLimit } from '@/lib/pessoal/mei/useMeiLimit';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How much a MEI may still earn this year. */
export function LimitLeft() {
  const { c } = useTheme();
  const money = useMoney();
  const found = useMeiLimit();
  // Without a status nothing is drawn. The return has to stay below the hooks, which must run in
  // the same order at each render.
  if (!found) return null;

  const { total, limit, pct, level, left, projection } = found.status;
  // The highest step is asked first, since 100 is also over 80. At 85 the tone is `warn`, at 79 it
  // is `muted` with the money left; a `projection` of null only drops the second half of that
  // text.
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
    <LimitInShort
      title="Limite do MEI no ano"
      earned={`${money(total)} de ${money(limit)}`}
      used={<T weight="700" tone={level === 'ok' ? 'green' : 'danger'}>{`${numStr(pct)}%`}</T>}
      pct={pct}
      color={tone === 'muted' ? c.green : tone === 'warn' ? c.warn : c.danger}
      label="Limite usado"
      tone={tone}
      outlook={outlook}
    />
  );
}
